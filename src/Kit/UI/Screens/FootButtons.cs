using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>What a full screen leads to, at its foot: one button or two, and above them why they can't be pressed.</summary>
public sealed class FootButtons : Column
{
    private const float ContentWidth = 1000, AboveFoot = 48, NoticeGap = 36, ButtonGap = 16;

    private readonly Notice _notice = new();

    /// <summary>Main buttons side by side, the way back at the left.</summary>
    public FootButtons(params ReadOnlySpan<Button> buttons)
    {
        Row row = new() { Gap = ButtonGap };
        foreach (Button button in buttons)
        {
            button.Grow = 1;
            row.Children.Add(button);
        }
        Place = Place.BottomCentre(AboveFoot, ContentWidth);
        Gap = NoticeGap;
        Children = [_notice, row];
        Add(new KeptFree());
    }

    /// <summary>Why the buttons can't be pressed; empty when they can.</summary>
    public TextData Notice { get => _notice.Text; set => (_notice.Text, _notice.IsHint) = (value, false); }

    /// <summary>What is good to know before one presses them; it takes the place of a notice.</summary>
    public TextData Hint { set => (_notice.Text, _notice.IsHint) = (value, true); }
}
