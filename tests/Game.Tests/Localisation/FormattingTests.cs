/*
 * Compares what the formatting helpers write in each offered language with a table of expected
 * texts. Each row holds a TextData, which is put together once and written in a language only when
 * Localize or ToString is called. One theory therefore checks all languages of a row at once. A
 * second test changes the language under an existing text. The active language is static state, so
 * each test begins with English and resets it at the end.
 */
using Zarn.SportsData.Schedules;

using Dates = Zarn.Localisation.DateLocalizationHelper;
using Numbers = Zarn.Localisation.NumberLocalizationHelper;
using Plays = Zarn.Localisation.PlayByPlayLocalizationHelper;
using Weeks = Zarn.SportsData.Schedules.WeekLocalizationHelper;

namespace Zarn.Game.Tests.Localisation;

/// <summary>Numbers, dates, durations and plays in all languages of the game.</summary>
public sealed class FormattingTests : IDisposable
{
    /// <summary>
    /// A day with two digits and an hour after noon, so that 13:00 and 1:00 PM differ. Rows also
    /// count from it: 6.5 minutes later a message is “6 min” old, three days later it shows its
    /// weekday, and 61 minutes are “1 hour ago”. This field and the next three must stay above
    /// Table, because static fields are set in the order in which they are written.
    /// </summary>
    private static readonly DateTime _sunday = new(2026, 10, 18, 13, 0, 0);
    /// <summary>
    /// The first of a month is special in French (1er) and Portuguese (1º), but not in the other
    /// languages. Half past midnight is 12:30 AM in English and 00:30 elsewhere, where a mistake
    /// with a twelve-hour clock would show.
    /// </summary>
    private static readonly DateTime _justAfterMidnight = new(2026, 11, 1, 0, 30, 0);

    /// <summary>
    /// Keeps the two biggest units and drops the rest without rounding: 24 h 30 min gives “1d 0h”,
    /// and 60 min 30 s gives “1h 0m”. A zero as second unit is written. An empty span gives “0s”,
    /// or nothing at all if KeepSecondsIfTimespanIsZero is off.
    /// </summary>
    private static readonly DayHourMinuteSecond _twoUnits = new() { Display2BiggestUnitsOnly = true };
    /// <summary>
    /// Stops at hours, so 29 h 40 min becomes “1 day 5 hours” and not 6. A span below one hour
    /// still falls back to minutes, as 45 minutes would otherwise leave nothing to read. With
    /// NumbersFontDeltaSize the size tag encloses the number but not its word.
    /// </summary>
    private static readonly DayHourMinuteSecond _wholeHours = new() { SmallestUnit = DayHourMinuteSecond.Unit.Hours, MediumWords = true };

    /// <summary>
    /// Runs before every row, because xUnit makes a new object for each test case. Table is filled
    /// earlier than that, so its rows must not depend on a language being active while they are
    /// built.
    /// </summary>
    public FormattingTests() => LocalizationDB.Init(LanguageID.English);

    /// <summary>English, French, German, Spanish, Portuguese. Non-breaking spaces are written as plain ones here.</summary>
    public static TheoryData<string, TextData> Table { get; } = new()
    {
        { "14,500 | 14 500 | 14.500 | 14,500 | 14.500", Numbers.FormatNumber(14500) },
        { "−1,234,567.89 | −1 234 567,89 | −1.234.567,89 | −1,234,567.89 | −1.234.567,89", Numbers.FormatNumber(-1234567.891, 2) },
        { "0.29 | 0,29 | 0,29 | 0.29 | 0,29", Numbers.FormatNumber(0.29f, 2) },
        { "0 | 0 | 0 | 0 | 0", Numbers.FormatNumber(0) },
        { "24.6 | 24,6 | 24,6 | 24.6 | 24,6", Numbers.FormatNumber(24.6, 1) },
        { "999 | 999 | 999 | 999 | 999", Numbers.Format(999.99) },
        { "3K | 3 k | 3K | 3K | 3 mil", Numbers.Format(3000) },
        { "12.4K | 12,4 k | 12,4K | 12.4K | 12,4 mil", Numbers.Format(12400) },
        { "1.9K | 1,9 k | 1,9K | 1.9K | 1,9 mil", Numbers.Format(1999) },
        { "123K | 123 k | 123K | 123K | 123 mil", Numbers.Format(123456, 2, maxFourLength: true) },
        { "1.23K | 1,23 k | 1,23K | 1.23K | 1,23 mil", Numbers.Format(1234, 2, maxFourLength: true) },
        { "2.5M | 2,5 M | 2,5 Mio. | 2.5M | 2,5 mi", Numbers.Format(2.5e6) },
        { "3.2B | 3,2 Md | 3,2 Mrd. | 3.2 mil M | 3,2 bi", Numbers.Format(3.2e9) },
        { "50,000B | 50 000 Md | 50.000 Mrd. | 50,000 mil M | 50.000 bi", Numbers.Format(5e13) },
        { "$1,235 | 1 235 $ | 1.235 $ | $1,235 | $1.235", Numbers.FormatCurrency(1234.6) },
        { "$4.99 | 4,99 $ | 4,99 $ | $4.99 | $4,99", Numbers.FormatCurrency(4.99, 2) },
        { "$2,800 left | 2 800 $ restants | 2.800 $ übrig | $2,800 disponibles | $2.800 restantes", UISettingsNumberFormat.FormatSalaryCapMessage(2800, isOver: false) },
        { "$300 over | 300 $ de trop | 300 $ zu viel | $300 de más | $300 a mais", UISettingsNumberFormat.FormatSalaryCapMessage(-300, isOver: true) },
        { "0.1 points | 0,1 point | 0,1 Punkte | 0.1 puntos | 0,1 ponto", Texts.Club_RewardPoints(Numbers.FormatNumber(0.1, 1)) },
        { "1 point | 1 point | 1 Punkt | 1 punto | 1 ponto", Texts.Club_RewardPoints(Numbers.FormatNumber(1)) },
        { "0 athletes | 0 joueur | 0 Spieler | 0 jugadores | 0 jogadores", UISettingsNumberFormat.FormatBenchPlayers(0) },
        { "40.5% | 40,5 % | 40,5 % | 40.5% | 40,5%", Numbers.FormatPercent(40.5, 1) },
        { "25% | 25 % | 25 % | 25% | 25%", Numbers.FormatPercent(25) },
        { "1st | 1er | 1. | 1.º | 1º", Numbers.FormatPosition(1) },
        { "2nd | 2e | 2. | 2.º | 2º", Numbers.FormatPosition(2) },
        { "3rd | 3e | 3. | 3.º | 3º", Numbers.FormatPosition(3) },
        { "11th | 11e | 11. | 11.º | 11º", Numbers.FormatPosition(11) },
        { "21st | 21e | 21. | 21.º | 21º", Numbers.FormatPosition(21) },
        { "1,312th | 1 312e | 1.312. | 1,312.º | 1.312º", Numbers.FormatPosition(1312) },
        { "of 1 manager | sur 1 manager | von 1 Manager | de 1 mánager | de 1 manager", Numbers.FormatTotalParticipants(1) },
        { "of 8,412 managers | sur 8 412 managers | von 8.412 Managern | de 8,412 mánagers | de 8.412 managers", Numbers.FormatTotalParticipants(8412) },
        { "Sun, Oct 18, 1:00 PM | dim. 18 oct., 13:00 | So., 18. Okt., 13:00 | dom 18 oct, 13:00 | dom., 18 de out., 13:00", Dates.GetEventDateLocalized(_sunday) },
        { "Nov 1, 12:30 AM | 1er nov., 00:30 | 1. Nov., 00:30 | 1 nov, 00:30 | 1º de nov., 00:30", Dates.EventShortDateWithTime(_justAfterMidnight) },
        { "Oct 18 – Nov 1 | 18 oct. – 1er nov. | 18. Okt. – 1. Nov. | 18 oct – 1 nov | 18 de out. – 1º de nov.", Dates.GetDateToDateLocalized(_sunday, _justAfterMidnight) },
        { "Oct 18 – Nov 1, 2026 | 18 oct. – 1er nov. 2026 | 18. Okt. – 1. Nov. 2026 | 18 oct – 1 nov 2026 | 18 de out. – 1º de nov. de 2026", Dates.GetDateToDateWithSeasonLocalized(_sunday, _justAfterMidnight) },
        { "1/12:30 AM | 1/00:30 AM | 1/00:30 AM | 1/00:30 a. m. | 1/00:30 AM", Dates.GetEventDateLocalized(_justAfterMidnight, "[DATE]/[TIMEVALUE] [TIMEABBR]") },
        { "October 18 | 18 octobre | 18. Oktober | 18 de octubre | 18 de outubro", Dates.GetFullDateLocalized(_sunday) },
        { "Nov 1, 2026 | 1er nov. 2026 | 1. Nov. 2026 | 1 nov 2026 | 1º de nov. de 2026", Dates.FormatDate(_justAfterMidnight, DateFormat.Medium) },
        { "Sunday, October 18 | Dimanche 18 octobre | Sonntag, 18. Oktober | Domingo 18 de octubre | Domingo, 18 de outubro", Dates.FormatDate(_sunday, DateFormat.Long) },
        { "12:00 PM | 12:00 | 12:00 | 12:00 | 12:00", Dates.FormatTime(_sunday.AddHours(-1)) },
        { "6 min | 6 min | 6 Min. | 6 min | 6 min", Dates.FormatMessageTime(_sunday, _sunday.AddMinutes(6.5)) },
        { "Sun 1:00 PM | dim. 13:00 | So. 13:00 | dom 13:00 | dom. 13:00", Dates.FormatMessageTime(_sunday, _sunday.AddDays(3)) },
        { "Week 7 | Semaine 7 | Woche 7 | Semana 7 | Semana 7", Weeks.GetWeekLocalized(7, Season.REG) },
        { "Preseason week 2 | Présaison, semaine 2 | Preseason, Woche 2 | Pretemporada, semana 2 | Pré-temporada, semana 2", Weeks.GetWeekLocalized(2, Season.PRE) },
        { "Wild card round | Wild card | Wild-Card-Runde | Ronda de comodines | Wild card", Weeks.GetWeekLocalized(1, Season.POST) },
        { "Divisional round | Tour de division | Divisional Round | Ronda divisional | Rodada divisional", Weeks.GetWeekLocalized(2, Season.POST) },
        { "Conference finals | Finales de conférence | Conference-Finals | Finales de conferencia | Finais de conferência", Weeks.GetWeekLocalized(3, Season.POST) },
        { "Crown match | Crown match | Crown match | Crown match | Crown match", Weeks.GetWeekLocalized(4, Season.POST) },
        { "2d 18h | 2j 18h | 2T 18h | 2d 18h | 2d 18h", TimeTexts.Countdown(new TimeSpan(2, 18, 59, 0)) },
        { "02:14:36 | 02:14:36 | 02:14:36 | 02:14:36 | 02:14:36", TimeTexts.Countdown(new TimeSpan(2, 14, 36)) },
        { "00:00:00 | 00:00:00 | 00:00:00 | 00:00:00 | 00:00:00", TimeTexts.Countdown(TimeSpan.FromSeconds(-5)) },
        { "1d 0h | 1j 0h | 1T 0h | 1d 0h | 1d 0h", _twoUnits.Format(new TimeSpan(24, 30, 0)) },
        { "1h 0m | 1h 0m | 1h 0m | 1h 0m | 1h 0m", _twoUnits.Format(new TimeSpan(0, 60, 30)) },
        { "0s | 0s | 0s | 0s | 0s", _twoUnits.Format(TimeSpan.Zero) },
        { " |  |  |  | ", (_twoUnits with { KeepSecondsIfTimespanIsZero = false }).Format(TimeSpan.Zero) },
        { "45 min | 45 min | 45 Min. | 45 min | 45 min", _wholeHours.Format(TimeSpan.FromMinutes(45)) },
        { "1 day 5 hours | 1 jour 5 heures | 1 Tag 5 Stunden | 1 día 5 horas | 1 dia 5 horas", _wholeHours.Format(new TimeSpan(29, 40, 0)) },
        { "<size=-4>1</size> hour | <size=-4>1</size> heure | <size=-4>1</size> Stunde | <size=-4>1</size> hora | <size=-4>1</size> hora", (_wholeHours with { NumbersFontDeltaSize = -4 }).Format(TimeSpan.FromHours(1)) },
        { "1 hour | 1 heure | 1 Stunde | 1 hora | 1 hora", Dates.GetHoursWithSuffix(1) },
        { "Just now | À l’instant | Gerade eben | Hace un momento | Agora mesmo", TimeTexts.Age(_sunday, _sunday.AddSeconds(20)) },
        { "1 hour ago | Il y a 1 heure | Vor 1 Stunde | Hace 1 hora | Há 1 hora", TimeTexts.Age(_sunday, _sunday.AddMinutes(61)) },
        { "Sun, Oct 18 | dim. 18 oct. | So., 18. Okt. | dom 18 oct | dom., 18 de out.", TimeTexts.Age(_sunday, _sunday.AddHours(12)) },
        { "End of the 3rd quarter | Fin du 3e quart-temps | Ende des 3. Viertels | Fin del 3.er cuarto | Fim do 3º quarto", Plays.EndOfQuarterDescription(3) },
        { "1st & 10 | 1re et 10 | 1st & 10 | 1.ª y 10 | 1ª para 10", Plays.GetNextDownAndYards(1, 10) },
        { "4th & goal | 4e et goal | 4th & Goal | 4.ª y gol | 4ª para o gol", Plays.GetNextDownAndGoal(4) },
    };

    /// <summary>
    /// Without the reset, the German set by the second test would still be active for other tests
    /// in the same process.
    /// </summary>
    public void Dispose() => Statics.Reset();

    /// <summary>
    /// The columns follow the order of Languages.Offered, so a new language needs a column in every
    /// row. Short numbers are cut and not rounded: 1999 gives 1.9K and 999.99 gives 999. Currency
    /// is rounded, so 1234.6 gives $1,235. 0.29f is slightly less than 0.29 as a float and must not
    /// become 0.28. Plurals differ too: with 0, French takes the singular and Portuguese the
    /// plural. Only U+00A0 is turned into a plain space, so any other special space in a text fails
    /// the row.
    /// </summary>
    [Theory]
    [MemberData(nameof(Table), DisableDiscoveryEnumeration = true)]
    public void Numbers_dates_and_times_are_written_as_each_language_does(string expected, TextData text) =>
        Assert.Equal(expected, string.Join(" | ", Languages.Offered.Select(language => text.Localize(language))).Replace('\u00A0', ' '));

    [Fact]
    public void A_shown_number_follows_the_language()
    {
        // Built while English is active, in which it would read 12.4K.
        TextData balance = Numbers.Format(12400);
        LocalizationDB.SetTextLanguage(LanguageID.German);
        // The same object now has a decimal comma, so it must not have kept the text of the
        // language it was made in.
        Assert.Equal("12,4K", balance.ToString());
    }
}
