namespace Zarn.Online;

/// <summary>Fixed ids that both ends of the wire know.</summary>
public static class WireIds
{
    /// <summary>The game's id on the services platform.</summary>
    public static readonly Guid Application = new("02141b0a-038b-41b5-a7a7-415d41ede7c6");

    /// <summary>The space in which all players play.</summary>
    public static readonly Guid RetailSpace = new("e8b27c5d-0f91-4d3a-96c2-5a7e13f4d08b");

    /// <summary>The game's number in its publisher's list of games.</summary>
    public const int GameId = 961;
}
