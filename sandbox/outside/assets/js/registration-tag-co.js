// The advertising network's tag that counts sign-ups in Colombia: here nobody counts.
