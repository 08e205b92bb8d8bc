namespace Zarn.DevTools.Toolbox;

/// <summary>Options of the online services.</summary>
public static class OnlineConstants
{
    /// <summary>The groups of players that a developer can join, by name.</summary>
    public static IReadOnlyList<OnlineStageInfo> Stages { get; } =
    [
        new("ZARN Foot Crossplay Continuous", "Continuous"),
        new("ZARN Foot Crossplay Dev", "Dev"),
        new("ZARN Foot Crossplay Dev #1", "Dev1"),
        new("ZARN Foot Crossplay Dev #2", "Dev2"),
        new("ZARN Foot Crossplay Dev #3", "Dev3"),
        new("ZARN Foot Crossplay Dev #4", "Dev4"),
        new("ZARN Foot Crossplay Dev #5", "Dev5"),
        new("ZARN Foot Crossplay Infra Dev", "InfraDev"),
        new("ZARN Foot Crossplay Playsession", "Playsession"),
        new("ZARN Foot Crossplay PRELIVE", "PRELIVE"),
        new("ZARN Foot Crossplay Production", "Production"),
        new("ZARN Foot Crossplay QC", "QC"),
        new("ZARN Foot Crossplay QC #1", "QC1"),
        new("ZARN Foot Crossplay QC #2", "QC2"),
        new("ZARN Foot Crossplay QC #3", "QC3"),
        new("ZARN Foot Crossplay QC #4", "QC4"),
        new("ZARN Foot Crossplay QC #5", "QC5"),
        new("ZARN Foot Crossplay RETAIL", "Retail"),
        new("ZARN Foot Crossplay TTS", "TTS"),
    ];
}

/// <summary>A group of players on the services.</summary>
/// <param name="Name">The name for developers.</param>
/// <param name="Stage">The name for the services.</param>
public sealed record OnlineStageInfo(string Name, string Stage);
