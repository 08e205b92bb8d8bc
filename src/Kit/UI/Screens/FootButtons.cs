using Zarn.Engine.Motion;
using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>One or two buttons at the bottom of a full screen. A text above them tells why they can't be pressed.</summary>
public sealed class FootButtons : Column
{
    private const float ContentWidth = 1000, AboveFoot = 48, NoticeGap = 36, ButtonGap = 16;

    private readonly Notice _notice = new();

    /// <summary>Main buttons side by side, equally wide unless their <see cref="Element.Grow"/> is set; put the one that leads back first.</summary>
    public FootButtons(params ReadOnlySpan<Button> buttons)
    {
        Row row = new() { Gap = ButtonGap };
        foreach (Button button in buttons)
        {
            if (button.Grow == 0)
                button.Grow = 1;
            row.Children.Add(button);
        }
        Place = Place.BottomCentre(AboveFoot, ContentWidth);
        Gap = NoticeGap;
        Children = [_notice, row];
        Add(new KeptFree());
    }

    /// <summary>The reason why the buttons can't be pressed; empty if they can.</summary>
    public TextData Notice { get => _notice.Text; set => (_notice.Text, _notice.IsHint) = (value, false); }

    /// <summary>A hint for the player before they press, shown in place of a notice.</summary>
    public TextData Hint { set => (_notice.Text, _notice.IsHint) = (value, true); }

    /// <summary>Hides the buttons, and fades them in after this many seconds. Until they can be seen, a press reaches what lies below them.</summary>
    public Tween Appear(float after = 0)
    {
        Show(0);
        return this.Animate(() => Opacity, Show, 1, Motions.Panel).Delay(after);
    }

    private void Show(float opacity) => (Opacity, BlocksInput) = (opacity, opacity > 0);
}
