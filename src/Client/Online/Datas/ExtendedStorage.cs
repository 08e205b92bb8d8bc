namespace Zarn.Online.Datas;

/// <summary>Where the object of an entity is stored, if it is too large to be sent with it.</summary>
public sealed record ExtendedStorage
{
    /// <summary>The only storage provider that the game can read from.</summary>
    public const string S3 = "S3";

    public string Provider { get; init; } = "";

    public string GetUrl { get; init; } = "";

    /// <summary>Writes the object. Like the next two it is for tools that publish content; the game only reads.</summary>
    public string PutUrl { get; init; } = "";

    /// <summary>Deletes the object.</summary>
    public string DeleteUrl { get; init; } = "";

    /// <summary>Tells whether there is an object, without sending it.</summary>
    public string HeadUrl { get; init; } = "";

    /// <summary>When the address stops working, in league time.</summary>
    public DateTime? ExpirationTime { get; init; }
}
