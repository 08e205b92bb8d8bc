namespace Zarn.Store.Catalog;

/// <summary>What the league tells beside a compressed list. The game reads the list alone; this is for tools that compare it with a copy of their own.</summary>
public abstract record CompressedList
{
    public DateTime LastModified { get; init; }

    /// <summary>The sums of the list's JSON, as hexadecimal digits.</summary>
    public string Md5 { get; init; } = "";

    public string Sha1 { get; init; } = "";

    public string Sha256 { get; init; } = "";
}
