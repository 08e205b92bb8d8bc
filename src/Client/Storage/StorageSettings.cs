namespace Zarn.Storage;

/// <summary>What the files on the device are encrypted with. Files written with other values can't be read any more.</summary>
public sealed record StorageSettings
{
    public string PassPhrase { get; init; } = "";

    public string Salt { get; init; } = "";
}
