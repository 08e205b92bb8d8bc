/*
 * Holds the credits as one flat list, built once when the class is first used. Job turns a job
 * title and its names into consecutive entries, which the list spreads in place, so the order
 * written here is the order of the lines.
 */
namespace Zarn.Profile.Credits;

/// <summary>The lines of the credits, in their order.</summary>
internal static class CreditsData
{
    /// <summary>The kind of a line.</summary>
    public enum Type { Title, Subtitle, JobTitle, EmployeeName }

    public static IReadOnlyList<Entry> Entries { get; } =
    [
        new(Type.Title, TextData.Literal("ZARN")),
        new(Type.Subtitle, Texts.Credits_LeagueOffice),
        .. Job(Texts.Credits_CreativeDirection, "Ottilie Brandvold"),
        .. Job(Texts.Credits_GameDesign, "Kwame Asante-Lindqvist", "Marisol Etxeberria"),
        .. Job(Texts.Credits_StadiumLights, "Henrik Vasconcelos"),
        new(Type.Subtitle, Texts.Credits_OnTheField),
        .. Job(Texts.Credits_Programming, "Aurélie Montgolfier", "Tadeusz Wiśniewski", "Priya Raghunathan"),
        .. Job(Texts.Credits_Sound, "Jean-Baptiste Okafor"),
        new(Type.Subtitle, Texts.Credits_InTheStands),
        new(Type.JobTitle, Texts.Credits_Testing),
        new(Type.EmployeeName, Texts.Credits_Everyone),
    ];

    /// <summary>
    /// Puts the title before the names, one entry each: a job with two names gives three entries.
    /// The names are literal text and the title comes translated from the caller.
    /// </summary>
    private static IEnumerable<Entry> Job(TextData title, params IEnumerable<string> names) =>
        names.Select(static name => new Entry(Type.EmployeeName, TextData.Literal(name))).Prepend(new Entry(Type.JobTitle, title));

    public sealed record Entry(Type Type, TextData Value);
}
