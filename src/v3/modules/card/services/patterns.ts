const brazilianAreaCodes =
  '11|12|13|14|15|16|17|18|19|21|22|24|27|28|31|32|33|34|35|37|38|41|42|43|44|45|46|47|48|49|51|53|54|55|61|62|63|64|65|66|67|68|69|71|73|74|75|77|79|81|82|83|84|85|86|87|88|89|91|92|93|94|95|96|97|98|99';

/** The texts that the card service accepts in each field. Every pattern matches the whole text. */
export const REGULAR_EXPRESSIONS = {
  REGEX_BRAZIL_MOTHER_NAME: /^[\s\S]{1,80}$/,
  REGEX_BRAZIL_PHONE_NUMBER: new RegExp(`^\\+55(${brazilianAreaCodes})[0-9]{8,9}$`),
  REGEX_BRAZIL_ADDRESS_CEP: /^[0-9-]{8,9}$/,
  REGEX_BRAZIL_ADDRESS_STATE: /^BR\.[A-Z]{2}$/,
  REGEX_BRAZIL_ADDRESS_STREET: /^[A-Za-z\u00C0-\u00ff0-9-.,\xba']{1}[A-Za-z\u00C0-\u00ff0-9 .,\xba'-]{0,40}$/,
  REGEX_BRAZIL_ADDRESS_NUMBER: /^\d+$/,
  REGEX_BRAZIL_ADDRESS_CITY: /^(?!\s+$)[\s\S]{1,30}$/,
  REGEX_BRAZIL_ADDRESS_NEIGHBORHOOD: /^(?!\s+$)[\s\S]{1,30}$/,
  REGEX_BRAZIL_ADDRESS_COMPLEMENT: /^(?!\s+$)[\s\S]{0,30}$/,
  REGEX_ARGENTINA_BIRTHDAY: /^[0-9]{2}\/[0-9]{2}\/[0-9]{4}$/,
  REGEX_ARGENTINA_PHONE_NUMBER: /^\+549{0,1}[0-9]{10}$/,
  REGEX_ARGENTINA_ADDRESS_CITY: /^(?!\s+$)[\s\S]{1,30}$/,
  REGEX_ARGENTINA_ADDRESS_POSTAL_CODE: /^\d{4}$/,
  REGEX_ARGENTINA_ADDRESS_STATE: /^AR\.[A-Z]{2}$/,
  REGEX_ARGENTINA_ADDRESS_STREET:
    /^[A-Za-z\u00C0-\u00ff0-9-.,\xba']{1}[A-Za-z\u00C0-\u00ff0-9 .,\xba'-]{0,99}$/,
  REGEX_ARGENTINA_ADDRESS_NUMBER: /^[A-Za-z\u00C0-\u00ff0-9-.,]{1}[A-Za-z\u00C0-\u00ff0-9 .,-]{0,9}$/,
  REGEX_ARGENTINA_ADDRESS_FLOOR: /^(?!\s+$)[A-Za-z\u00C0-\u00ff0-9 .,-]*$/,
  REGEX_ARGENTINA_ADDRESS_APARTMENT: /^(?!\s+$)[A-Za-z\u00C0-\u00ff0-9 .,-]{0,40}$/,
  REGEX_ARGENTINA_ADDRESS_NEIGHBORHOOD: /^(?!\s+$)[A-Za-z\u00C0-\u00ff0-9 .,-]*$/,
} as const;
