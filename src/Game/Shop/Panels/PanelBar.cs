using Material.Icons;

namespace Zarn.Shop.Panels;

/// <summary>The title of an open panel, with a cross if it can be closed.</summary>
internal sealed class PanelBar : Row
{
    private const float BarHeight = 112, Left = 32, Right = 20;

    public PanelBar(TextData title, Action? close)
    {
        Height = BarHeight;
        Padding = new Insets(Left, 0, Right, 0);
        Children = [new LocalizedText(title, TextStyle.Lead) { Grow = 1 }];
        if (close is not null)
            Children.Add(new IconButton(MaterialIconKind.Close) { Press = close });
    }
}
