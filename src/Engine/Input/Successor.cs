using Zarn.Engine.Text;

namespace Zarn.Engine.Input;

/// <summary>
/// Screens make parts of themselves anew when there is news. What then stands at the same place and says the same is the same thing to
/// the player, who may have a finger, the pointer or the keyboard on it.
/// </summary>
internal static class Successor
{
    /// <summary>What is at the same place is so within this many units, however that was worked out.</summary>
    private const float Slack = 0.5f;

    /// <summary>Something that still exists, or what has taken its place; null where that is something else or nothing.</summary>
    public static T? Or<T>(T? thing) where T : class => thing is Component { Exists: false } gone ? Find<T>(gone.Owner) : thing;

    /// <summary>The same for something on a screen that may be covered: what has taken its place there is known only when that is seen again.</summary>
    public static T? OrLater<T>(T? thing) where T : class =>
        thing is Component { Exists: false } gone && FindAround(gone.Owner) is { ActiveInTree: false } ? thing : Or(thing);

    /// <summary>What is left of the screen that it was on.</summary>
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

    /// <summary>What it says itself, and all that the row says in which it stands: many have the same button.</summary>
    private static string WordsAround(Element element, Element end)
    {
        Element row = element;
        for (Element? above = element; above is not null && above != end; above = above.Holder)
            if (above is Pressable)
                row = above;
        // What is gone is hidden, so the hidden ones count on both sides.
        return string.Join('\n', row.FindAll<Label>(withHidden: true).Select(static label => label.Text));
    }
}
