using System.Numerics;

namespace Zarn.UI.Stadium;

/// <summary>Where things stand in the stadium behind everything. In a wide window the screens stand at the left of it.</summary>
/// <param name="Window">Size of the window, in canvas units.</param>
internal readonly record struct StadiumPlan(Vector2 Window)
{
    /// <summary>With less room than this things stand closer, and are smaller.</summary>
    private const float EnoughRoom = 1680;

    private static readonly (float Top, float Height) _usualWordmark = (200, 144), _wideWordmark = (190, 176);

    /// <summary>Whether there is room for more than one screen.</summary>
    public bool IsWide => new Columns(Window.X).AreTwo;

    /// <summary>What everything stands round.</summary>
    public float Middle => IsWide ? (new Columns(Window.X).Right + Window.X) / 2 : Window.X / 2;

    /// <summary>How large things are for want of room, from 0 to 1.</summary>
    public float Scale => IsWide ? Math.Min(1, (Window.X - new Columns(Window.X).Right) / EnoughRoom) : 1;

    /// <summary>Upper edge and height of the game's name.</summary>
    public (float Top, float Height) Wordmark => IsWide ? _wideWordmark with { Height = Scale * _wideWordmark.Height } : _usualWordmark;
}
