using Zarn.Engine.Text;

namespace Zarn.Engine.Input;

/// <summary>
/// Finds the element that has replaced a destroyed one. Screens make parts of themselves anew when data changes. An element of the same
/// type, at the same place and with the same texts, is the same one to the player, who may be pressing it or have the focus on it.
/// </summary>
internal static class Successor
{
    /// <summary>Two places are the same when they differ by less than this many units.</summary>
    private const float Slack = 0.5f;

    /// <summary>Returns the thing while it exists, and then what has replaced it; null when nothing has.</summary>
    public static T? Or<T>(T? thing) where T : class => thing is Component { Exists: false } gone ? Find<T>(gone.Owner) : thing;

    /// <summary>
    /// The same for a screen that may be covered. While it is, the old one is kept, because the new one can be found only when the
    /// screen is shown.
    /// </summary>
    public static T? OrLater<T>(T? thing) where T : class =>
        thing is Component { Exists: false } gone && FindAround(gone.Owner) is { ActiveInTree: false } ? thing : Or(thing);

    /// <summary>The nearest element around the destroyed one that still exists.</summary>
    private static Element? FindAround(Element gone)
    {
        Element? around = gone;
        while (around is { Exists: false })
            around = around.Holder;
        return around;
    }

    private static T? Find<T>(Element gone) where T : class
    {
        if (FindAround(gone) is not { ActiveInTree: true } around)
            return null;
        Stage.Current.LayOut();
        Area place = gone.AreaIn(around);
        string words = WordsAround(gone, around);
        return around.FindAll<Element>().FirstOrDefault(one => one.GetType() == gone.GetType() && IsSame(one.AreaIn(around), place) && WordsAround(one, around) == words)?.Get<T>();
    }

    private static bool IsSame(in Area one, in Area other) =>
        Math.Abs(one.Left - other.Left) < Slack && Math.Abs(one.Top - other.Top) < Slack && Math.Abs(one.Right - other.Right) < Slack && Math.Abs(one.Bottom - other.Bottom) < Slack;

    /// <summary>The element's texts and those of the row around it, because many rows have the same button.</summary>
    private static string WordsAround(Element element, Element end)
    {
        Element row = element;
        for (Element? above = element; above is not null && above != end; above = above.Holder)
            if (above is Pressable)
                row = above;
        // The texts of a destroyed element are hidden, so hidden ones are counted for both.
        return string.Join('\n', row.FindAll<Label>(withHidden: true).Select(static label => label.Text));
    }
}
