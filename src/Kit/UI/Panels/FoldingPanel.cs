using SkiaSharp;

namespace Zarn.UI.Panels;

/// <summary>A panel of which only the head is visible, such as the band of a game, until the player presses that.</summary>
public class FoldingPanel : Folding
{
    private readonly PictureButton _head;

    /// <summary>The body is folded up at first, and made when it is first shown.</summary>
    public FoldingPanel(Element head, Func<Element> body) : base(body)
    {
        Mask = Mask.Rounded(Panel.Radius);
        Head = _head = new PictureButton(head, Panel.Radius) { Height = head.Place.Size.Y, IsSwitch = true, Press = () => Opened = !Opened };
    }

    /// <summary>Opens the body for good: the head can't be pressed any more.</summary>
    public void StayOpen()
    {
        Opened = true;
        _head.BlocksInput = false;
    }

    protected override void Draw(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, Brush.Fill(Palette.Default_1));
}
