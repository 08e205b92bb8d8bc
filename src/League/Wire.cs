namespace Zarn.League;

/// <summary>Fixed ids that both ends of the wire know.</summary>
internal static class Wire
{
    public static readonly Guid Application = new("02141b0a-038b-41b5-a7a7-415d41ede7c6");

    /// <summary>The space that the league plays in.</summary>
    public static readonly Guid Space = new("e8b27c5d-0f91-4d3a-96c2-5a7e13f4d08b");

    public const string Environment = "prod";
}
