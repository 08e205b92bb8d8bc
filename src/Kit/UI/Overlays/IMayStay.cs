namespace Zarn.UI.Overlays;

/// <summary>A screen that may ask the player before it closes.</summary>
internal interface IMayStay
{
    /// <summary>Whether it is asking now. Other pages may cover it meanwhile.</summary>
    bool IsAsking { get; }
}
