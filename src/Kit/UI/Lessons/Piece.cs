using Zarn.UI.Overlays;
using Zarn.UI.Screens;

namespace Zarn.UI.Lessons;

/// <summary>
/// Finds the pieces of the screens that a <see cref="Guide"/> explains: <c>Piece.Of&lt;LineupRow&gt;()</c>. Pieces of a page that is closing
/// are left out, though they are still visible.
/// </summary>
public static class Piece
{
    /// <summary>Finds the first visible element of a type, or the first one that fulfils a condition.</summary>
    public static Func<Element?> Of<T>(Func<T, bool>? which = null) where T : Element => () => In(Stage.Current.Root, which);

    /// <summary>Finds such an element inside another piece.</summary>
    public static Func<Element?> On<T>(Func<Element?> around, Func<T, bool>? which = null) where T : Element =>
        () => around() is { } found ? In(found, which) : null;

    private static T? In<T>(Element around, Func<T, bool>? which) where T : Element => around.FindAll<T>().FirstOrDefault(one => which?.Invoke(one) != false && !IsLeaving(one));

    private static bool IsLeaving(Element piece) =>
        piece.FindAbove<Modal>() is { IsOpen: false } || piece.FindAbove<PageFrame>() is { IsLeaving: true } || piece.FindAbove<Drawer>() is { Content: null };
}
