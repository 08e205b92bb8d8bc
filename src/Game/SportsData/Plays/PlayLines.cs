namespace Zarn.SportsData.Plays;

/// <summary>Searches the statistics of a play.</summary>
internal static class PlayLines
{
    public static bool HasLine(this PlayData play, params ReadOnlySpan<StatType> types) => play.FirstLine(types) is not null;

    public static PlayStats? FirstLine(this PlayData play, params ReadOnlySpan<StatType> types)
    {
        foreach (PlayStats line in play.PlayStats ?? [])
        {
            if (types.Contains(line.Type))
                return line;
        }
        return null;
    }

    /// <summary>The yards of the first line of these types; 0 when there is none.</summary>
    public static int YardsOf(this PlayData play, params ReadOnlySpan<StatType> types) => play.FirstLine(types)?.Yards ?? 0;
}
