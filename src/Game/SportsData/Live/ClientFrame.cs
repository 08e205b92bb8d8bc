namespace Zarn.SportsData.Live;

/// <summary>What we say to the live channel.</summary>
internal sealed record ClientFrame(string Op)
{
    public static readonly ClientFrame Ping = new("ping");
    public static readonly ClientFrame Pause = new("pause");
    public static readonly ClientFrame Resume = new("resume");

    public string? Token { get; init; }
    public IReadOnlyCollection<string>? Subjects { get; init; }

    /// <summary>The last message seen of each subject, so that we get what we missed.</summary>
    public IReadOnlyDictionary<string, long>? After { get; init; }
}
