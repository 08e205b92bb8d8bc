namespace Zarn.Online.Datas;

/// <summary>How often the game speaks up by itself.</summary>
public sealed record UiInteractionConfig
{
    /// <summary>Days between two offers to link the guest to an account.</summary>
    public int LinkPanelDisplayFrequencyInDays { get; init; } = 21;
}
