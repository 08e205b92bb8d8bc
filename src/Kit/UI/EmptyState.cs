using Material.Icons;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI.Colors;

namespace Zarn.UI;

/// <summary>Stands in the middle of a place that has nothing to show, and leads to where there is something.</summary>
public class EmptyState : Column
{
    private const float IconSize = 88;

    /// <summary>What is missing, and a button that says where to go.</summary>
    public EmptyState(MaterialIconKind icon, TextData text, Button? way = null) : this(new Icon(icon, Palette.Default_5, IconSize), text, way) { }

    private protected EmptyState(Icon icon, TextData text, Button? way)
    {
        Place = Place.Centre();
        Gap = 40;
        Across = Align.Centre;
        Children = [icon, new LocalizedText(text, TextStyle.Lead) { Align = Align.Centre, MaxLines = 2 }];
        if (way is not null) Children.Add(way);
    }

    /// <summary>One more sentence below, where that helps.</summary>
    public TextData Detail
    {
        init => Children.Insert(2, new LocalizedText(value, TextStyle.Body, Palette.TextDiamond3) { Align = Align.Centre, MaxLines = 2 });
    }
}

/// <summary>Stands in the middle of a place whose content did not come, and tries again.</summary>
public sealed class BrokenState : EmptyState
{
    /// <summary>What went wrong, and what a press on "Try again" does.</summary>
    public BrokenState(MaterialIconKind icon, TextData text, Action tryAgain)
        : base(new Icon(icon, Palette.Negative, 88), text, new Button(Texts.Button_TryAgain, ButtonKind.Primary, ButtonSize.Small) { Press = tryAgain }) { }

    /// <summary>The league did not answer.</summary>
    public BrokenState(Action tryAgain) : this(MaterialIconKind.WifiOff, Texts.Nothing_NoAnswer, tryAgain) { }
}
