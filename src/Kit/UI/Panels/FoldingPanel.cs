using SkiaSharp;

namespace Zarn.UI.Panels;

/// <summary>A panel of which one sees only the head, such as the band of a game, until that is pressed.</summary>
public class FoldingPanel : Folding
{
    private readonly PictureButton _head;

    /// <summary>Folded up. The body is made when it is first seen.</summary>
    public FoldingPanel(Element head, Func<Element> body) : base(body)
    {
        Mask = Mask.Rounded(Panel.Radius);
        Head = _head = new PictureButton(head, Panel.Radius) { Height = head.Place.Size.Y, Press = () => Opened = !Opened };
    }

    /// <summary>Keeps it open: the head can't be pressed any more.</summary>
    public void StayOpen()
    {
        Opened = true;
        _head.BlocksInput = false;
    }

    protected override void Draw(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, Brush.Fill(Palette.Default_1));
}
