using Zarn.UI.Overlays;
using Zarn.UI.Screens;

namespace Zarn.UI.Lessons;

/// <summary>
/// Finds pieces of the screens that a <see cref="Guide"/> lights: <c>Piece.Of&lt;LineupRow&gt;()</c>. What is still seen on its way out is
/// gone already.
/// </summary>
public static class Piece
{
    /// <summary>The first element of a kind that is shown, or the first of which something holds.</summary>
    public static Func<Element?> Of<T>(Func<T, bool>? which = null) where T : Element => () => In(Stage.Current.Root, which);

    /// <summary>The same on another piece.</summary>
    public static Func<Element?> On<T>(Func<Element?> around, Func<T, bool>? which = null) where T : Element =>
        () => around() is { } found ? In(found, which) : null;

    private static T? In<T>(Element around, Func<T, bool>? which) where T : Element => around.FindAll<T>().FirstOrDefault(one => which?.Invoke(one) != false && !IsLeaving(one));

    private static bool IsLeaving(Element piece) =>
        piece.FindAbove<Modal>() is { IsOpen: false } || piece.FindAbove<PageFrame>() is { IsLeaving: true } || piece.FindAbove<Drawer>() is { Content: null };
}
