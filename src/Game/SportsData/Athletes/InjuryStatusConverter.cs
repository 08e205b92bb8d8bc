using Zarn.Online.Json;

namespace Zarn.SportsData.Athletes;

/// <summary>The feed writes what people say, such as "Exempt/Left Team": the names of the members, with blanks and marks between the words.</summary>
internal sealed class InjuryStatusConverter() : NamedEnumConverter<InjuryStatus>(InjuryStatus.Unknown, ignoreCase: true)
{
    protected override InjuryStatus Parse(string text) => base.Parse(string.Concat(text.Where(char.IsLetterOrDigit)));
}
