namespace Zarn.Online.Datas;

/// <summary>How often the game shows messages by itself.</summary>
public sealed record UiInteractionConfig
{
    /// <summary>Days between two suggestions that a guest should create an account.</summary>
    public int LinkPanelDisplayFrequencyInDays { get; init; } = 21;
}
