namespace Zarn.League.Community;

/// <summary>
/// Finds what can be said about how a game went: something that its score after each quarter proves, which stands beside it in the
/// post's picture.
/// </summary>
internal static class Endings
{
    /// <summary>The most points that a team can make up for with a single score.</summary>
    private const int OneScore = 8;

    /// <param name="leads">The winner's lead after each quarter, negative when the other team was ahead.</param>
    /// <returns>The name of a text in `content/posts.json`.</returns>
    public static string Of(int[] leads) => leads switch
    {
        { Length: > 4 } => "overtime",
        [_, _, < 0, <= OneScore] => "late lead",
        [_, _, 0, <= OneScore] => "late tie",
        [_, _, var third, <= OneScore and var last] when third > last => "late chase",
        [.., <= OneScore] => "one score",
        [_, < 0, ..] => "comeback",
        [_, _, <= OneScore, _] => "last quarter",
        [_, > OneScore, ..] => "half-time",
        _ => "third quarter",
    };
}
