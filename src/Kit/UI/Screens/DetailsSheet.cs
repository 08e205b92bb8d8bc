using Material.Icons;
using Zarn.UI.Overlays;

namespace Zarn.UI.Screens;

/// <summary>
/// A sheet about one thing, with its picture at the top and a cross on that. The balances of the main menu stay bright and can be pressed, so
/// that a player who lacks money gets to the shop.
/// <c>new DetailsSheet(new LitShelf(team, 2, pack), texts) { Foot = new FootButtons(price) }.Open(this)</c>
/// </summary>
public class DetailsSheet : Sheet
{
    private const float CrossAt = 32, Corner = 24;

    /// <param name="picture">The picture, 1080 wide. Its place sets the height.</param>
    /// <param name="content">The texts below the picture, with margins of their own.</param>
    public DetailsSheet(Element picture, Element content) : base(Frame(picture), content)
    {
        Bar.Children.Add(new IconButton(MaterialIconKind.Close, IconButtonGround.OverPicture) { Position = new(CrossAt, CrossAt), Press = Close });
    }

    private protected override void OnOpening()
    {
        if (Column is MenuColumn || !Pages.AreOpen)
            ShadeFrom = BalanceHeader.BarHeight;
    }

    /// <summary>Rounds the upper corners only: the lower ones of the mask lie below the picture.</summary>
    private static Element Frame(Element picture) => new()
    {
        Height = picture.Place.Size.Y,
        Children = [new Element { Place = Place.Fill(0, 0, 0, -Corner), Mask = Mask.Rounded(Corner), Children = [picture] }],
    };
}
