namespace Zarn.UI.Overlays;

/// <summary>A screen that may ask the player before it goes.</summary>
internal interface IMayStay
{
    /// <summary>Whether it's asking just now; it may lie under others then.</summary>
    bool IsAsking { get; }
}
