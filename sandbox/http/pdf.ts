const escapeText = (text: string) => text.replace(/[\\()]/g, '\\$&');
const getByteLength = (text: string) => Buffer.byteLength(text, 'latin1');

/** Returns a PDF page with a few lines of plain text. */
export function writePdf(lines: string[]): Buffer {
  const text = lines.map((line) => `(${escapeText(line)}) Tj T*`).join(' ');
  const pageContent = `BT /F1 18 Tf 28 TL 72 720 Td ${text} ET`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 612 792] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${getByteLength(pageContent)} >>\nstream\n${pageContent}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
  ];
  let body = '%PDF-1.4\n';
  // A PDF ends with a table of the offsets at which its objects begin.
  const tableRows = objects.map((object, index) => {
    const offset = getByteLength(body);
    body += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(offset).padStart(10, '0')} 00000 n \n`;
  });
  const size = objects.length + 1;
  const table = `xref\n0 ${size}\n0000000000 65535 f \n${tableRows.join('')}`;
  const trailer = `trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${getByteLength(body)}\n%%EOF\n`;
  return Buffer.from(`${body}${table}${trailer}`, 'latin1');
}
