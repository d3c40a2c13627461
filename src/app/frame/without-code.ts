/** Texts of failures end with their code, which is for the records. A text that is nothing else keeps it. */
export const withoutCode = (text: string) => text.replace(/(?<=\S)\s*\(error\w+\)\s*$/, '');
