using Material.Icons;
using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>
/// A sheet about one thing, which is seen at its top with the cross on it. The balances of the main menu stay bright over it, and can be
/// pressed: whoever is short of something gets there where there is more.
/// <c>new DetailsSheet(new LitShelf(team, 2, pack), texts) { Foot = new FootButtons(price) }.Open(this)</c>
/// </summary>
public class DetailsSheet : Sheet
{
    private const float CrossAt = 32, Corner = 24;

    /// <param name="picture">As high as its place says, and 1080 wide.</param>
    /// <param name="content">What there is to say below it. It brings its margins.</param>
    public DetailsSheet(Element picture, Element content) : base(Frame(picture), content)
    {
        Bar.Children.Add(new IconButton(MaterialIconKind.Close, IconButtonGround.OverPicture) { Position = new(CrossAt, CrossAt), Press = Close });
    }

    private protected override void OnOpening()
    {
        if (Column is MenuColumn || !Pages.AreOpen)
            ShadeFrom = BalanceHeader.BarHeight;
    }

    /// <summary>Round at the top only: the lower corners of the mask lie below the picture.</summary>
    private static Element Frame(Element picture) => new()
    {
        Height = picture.Place.Size.Y,
        Children = [new Element { Place = Place.Fill(0, 0, 0, -Corner), Mask = Mask.Rounded(Corner), Children = [picture] }],
    };
}
