using Zarn.Core;
using Zarn.Localisation;
using Dates = Zarn.Localisation.DateLocalizationHelper;
using Numbers = Zarn.Localisation.NumberLocalizationHelper;
using Plays = Zarn.Localisation.PlayByPlayLocalizationHelper;

namespace Zarn.Game.Tests.Localisation;

/// <summary>Numbers, dates, durations and plays, as a player in each of the languages would write them.</summary>
public sealed class FormattingTests : IDisposable
{
    private static readonly DateTime _sunday = new(2026, 10, 18, 13, 0, 0);
    private static readonly DateTime _justAfterMidnight = new(2026, 11, 1, 0, 30, 0);

    private static readonly DayHourMinuteSecond _twoUnits = new() { Display2BiggestUnitsOnly = true };
    private static readonly DayHourMinuteSecond _wholeHours = new() { SmallestUnit = DayHourMinuteSecond.Unit.Hours, MediumWords = true };

    public FormattingTests() => LocalizationDB.Init(LanguageID.English);

    /// <summary>English, French, German, Spanish, Portuguese. All spaces look the same here.</summary>
    public static TheoryData<string, TextData> Table { get; } = new()
    {
        { "14,500 | 14 500 | 14.500 | 14,500 | 14.500", Numbers.FormatNumber(14500) },
        { "-1,234,567.89 | -1 234 567,89 | -1.234.567,89 | -1,234,567.89 | -1.234.567,89", Numbers.FormatNumber(-1234567.891, 2) },
        { "0.29 | 0,29 | 0,29 | 0.29 | 0,29", Numbers.FormatNumber(0.29f, 2) },
        { "999 | 999 | 999 | 999 | 999", Numbers.Format(999.99) },
        { "3K | 3 k | 3K | 3K | 3 mil", Numbers.Format(3000) },
        { "1.9K | 1,9 k | 1,9K | 1.9K | 1,9 mil", Numbers.Format(1999) },
        { "123K | 123 k | 123K | 123K | 123 mil", Numbers.Format(123456, 2, maxFourLength: true) },
        { "1.23K | 1,23 k | 1,23K | 1.23K | 1,23 mil", Numbers.Format(1234, 2, maxFourLength: true) },
        { "2.5M | 2,5 M | 2,5 Mio. | 2.5M | 2,5 mi", Numbers.Format(2.5e6) },
        { "50,000B | 50 000 Md | 50.000 Mrd. | 50,000 mil M | 50.000 bi", Numbers.Format(5e13) },
        { "$1,235 | 1 235 $ | 1.235 $ | $1,235 | $1.235", Numbers.FormatCurrency(1234.6) },
        { "$2,800 left | 2 800 $ restants | 2.800 $ übrig | $2,800 disponibles | $2.800 restantes", UISettingsNumberFormat.FormatSalaryCapMessage(2800, isOver: false) },
        { "$300 over | 300 $ de trop | 300 $ zu viel | $300 de más | $300 a mais", UISettingsNumberFormat.FormatSalaryCapMessage(-300, isOver: true) },
        { "40.5% | 40,5 % | 40,5 % | 40.5% | 40,5%", Numbers.FormatPercent(40.5, 1) },
        { "1st | 1er | 1. | 1.º | 1º", Numbers.FormatPosition(1) },
        { "11th | 11e | 11. | 11.º | 11º", Numbers.FormatPosition(11) },
        { "21st | 21e | 21. | 21.º | 21º", Numbers.FormatPosition(21) },
        { "1,312th | 1 312e | 1.312. | 1,312.º | 1.312º", Numbers.FormatPosition(1312) },
        { "of 1 manager | sur 1 manager | von 1 Manager | de 1 mánager | de 1 manager", Numbers.FormatTotalParticipants(1) },
        { "of 8,412 managers | sur 8 412 managers | von 8.412 Managern | de 8,412 mánagers | de 8.412 managers", Numbers.FormatTotalParticipants(8412) },
        { "Sun, Oct 18, 1:00 PM | dim. 18 oct., 13:00 | So., 18. Okt., 13:00 | dom 18 oct, 13:00 | dom., 18 de out., 13:00", Dates.GetEventDateLocalized(_sunday) },
        { "Nov 1, 12:30 AM | 1er nov., 00:30 | 1. Nov., 00:30 | 1 nov, 00:30 | 1º de nov., 00:30", Dates.EventShortDateWithTime(_justAfterMidnight) },
        { "Oct 18 – Nov 1 | 18 oct. – 1er nov. | 18. Okt. – 1. Nov. | 18 oct – 1 nov | 18 de out. – 1º de nov.", Dates.GetDateToDateLocalized(_sunday, _justAfterMidnight) },
        { "Today, 1:00 PM | Aujourd’hui, 13:00 | Heute, 13:00 | Hoy, 13:00 | Hoje, 13:00", Dates.FormatNewsDate(_sunday, _sunday.AddHours(9)) },
        { "6 min | 6 min | 6 Min. | 6 min | 6 min", Dates.FormatMessageTime(_sunday, _sunday.AddMinutes(6.5)) },
        { "Sun 1:00 PM | dim. 13:00 | So. 13:00 | dom 13:00 | dom. 13:00", Dates.FormatMessageTime(_sunday, _sunday.AddDays(3)) },
        { "2d 18h | 2j 18h | 2T 18h | 2d 18h | 2d 18h", TimeTexts.Countdown(new TimeSpan(2, 18, 59, 0)) },
        { "02:14:36 | 02:14:36 | 02:14:36 | 02:14:36 | 02:14:36", TimeTexts.Countdown(new TimeSpan(2, 14, 36)) },
        { "00:00:00 | 00:00:00 | 00:00:00 | 00:00:00 | 00:00:00", TimeTexts.Countdown(TimeSpan.FromSeconds(-5)) },
        { "1d 0h | 1j 0h | 1T 0h | 1d 0h | 1d 0h", _twoUnits.Format(new TimeSpan(24, 30, 0)) },
        { "1h 0m | 1h 0m | 1h 0m | 1h 0m | 1h 0m", _twoUnits.Format(new TimeSpan(0, 60, 30)) },
        { "45 min | 45 min | 45 Min. | 45 min | 45 min", _wholeHours.Format(TimeSpan.FromMinutes(45)) },
        { "1 hour ago | Il y a 1 heure | Vor 1 Stunde | Hace 1 hora | Há 1 hora", TimeTexts.Age(_sunday, _sunday.AddMinutes(61)) },
        { "3 days ago | Il y a 3 jours | Vor 3 Tagen | Hace 3 días | Há 3 dias", TimeTexts.Age(_sunday, _sunday.AddDays(3.5)) },
        { "End of the 3rd quarter | Fin du 3e quart-temps | Ende des 3. Viertels | Fin del 3.er cuarto | Fim do 3º quarto", Plays.EndOfQuarterDescription(3) },
        { "1st & 10 | 1re et 10 | 1st & 10 | 1.ª y 10 | 1ª para 10", Plays.GetNextDownAndYards(1, 10) },
        { "4th & goal | 4e et goal | 4th & Goal | 4.ª y gol | 4ª para o gol", Plays.GetNextDownAndGoal(4) },
    };

    public void Dispose() => Statics.Reset();

    [Theory]
    [MemberData(nameof(Table), DisableDiscoveryEnumeration = true)]
    public void Each_language_has_its_own_way(string expected, TextData text) =>
        Assert.Equal(expected, string.Join(" | ", Languages.Offered.Select(language => text.Localize(language))).Replace('\u00A0', ' '));

    [Fact]
    public void A_shown_number_follows_the_language()
    {
        TextData balance = Numbers.Format(12400);
        LocalizationDB.SetTextLanguage(LanguageID.German);
        Assert.Equal("12,4K", balance.ToString());
    }
}
