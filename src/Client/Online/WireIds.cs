namespace Zarn.Online;

/// <summary>Fixed ids that both ends of the wire know.</summary>
public static class WireIds
{
    /// <summary>The game's id on the services platform.</summary>
    public static readonly Guid Application = new("02141b0a-038b-41b5-a7a7-415d41ede7c6");

    /// <summary>The space in which all players play.</summary>
    public static readonly Guid RetailSpace = new("e8b27c5d-0f91-4d3a-96c2-5a7e13f4d08b");

    /// <summary>The space in which a version is tried before players get it. For developers' builds.</summary>
    public static readonly Guid PreliveSpace = new("3d6e1a0f-b54c-4e28-a7f3-c09d8b2e4a17");

    /// <summary>The space for daily work. For developers' builds.</summary>
    public static readonly Guid DevSpace = new("a1f0e7d2-6c3b-4a95-8e1d-72c4b9f05e36");

    /// <summary>The game's number in its publisher's list of games.</summary>
    public const int GameId = 961;
}
