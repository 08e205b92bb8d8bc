using System.Numerics;

namespace Zarn.UI.Stadium;

/// <summary>The places of things in the stadium behind the screens. In a wide window they are on the right, beside the first screen.</summary>
/// <param name="Window">The size of the window, in canvas units.</param>
internal readonly record struct StadiumPlan(Vector2 Window)
{
    /// <summary>With less room than this, things are smaller and closer together.</summary>
    private const float EnoughRoom = 1680;

    private static readonly (float Top, float Height) _usualWordmark = (200, 144), _wideWordmark = (190, 176);

    /// <summary>Whether there is room for more than one screen.</summary>
    public bool IsWide => new Columns(Window.X).AreTwo;

    /// <summary>The middle of the picture, to which everything is aligned.</summary>
    public float Middle => IsWide ? (new Columns(Window.X).Right + Window.X) / 2 : Window.X / 2;

    /// <summary>The scale of things, which is below 1 if there isn't enough room.</summary>
    public float Scale => IsWide ? Math.Min(1, (Window.X - new Columns(Window.X).Right) / EnoughRoom) : 1;

    /// <summary>The upper edge and the height of the game's name.</summary>
    public (float Top, float Height) Wordmark => IsWide ? _wideWordmark with { Height = Scale * _wideWordmark.Height } : _usualWordmark;
}
