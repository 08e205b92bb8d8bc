/*
 * Composes a pennant from a picture and a cloth colour, with a preview on top, and answers with it
 * when the foot button is pressed. The whole choice lives in _look. A picture tile or a picked
 * colour makes a changed copy and passes it to Show, which stores it, sweeps the preview, fills
 * the colour box and marks the tiles again. The constructor sets _look first, because the tiles,
 * preview and picker read it.
 */
using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.UI.Pennants;
using Zarn.UI.Tabs;

namespace Zarn.Clans.Screens;

/// <summary>The page on which a captain chooses the picture and the colour of the club's pennant.</summary>
public sealed class ClanAvatarEditor : Page<PennantLook>
{
    private const int PicturesInRow = 4;
    private const float PennantAt = 152, RoomsAt = 452, RoomsHeight = 124, PicturesAt = 608, TileGap = 16, ClothAt = 1152, ClothHeight = 80, ColoursAt = 1248, ArrowGap = 24, SweptHeight = 256;

    /// <summary>
    /// Matched by position with PennantCatalog.Rooms, so both must keep the same order. With six
    /// icons here, a seventh room would fail with an index out of range while the tabs are built.
    /// </summary>
    private static readonly MaterialIconKind[] _rooms =
        [MaterialIconKind.Sofa, MaterialIconKind.Pizza, MaterialIconKind.Cat, MaterialIconKind.Robot, MaterialIconKind.SawBlade, MaterialIconKind.Cactus];

    private readonly string _name;
    private readonly Element _pennant = new() { Place = Place.Top(PennantAt) };
    private readonly Grid _pictures = new() { Place = Place.Top(PicturesAt), Columns = PicturesInRow, Gap = TileGap };
    private readonly Box _chosenCloth;
    private readonly NavBar _roomTabs;
    private readonly Drawer _colours = new();
    private readonly Icon _arrow = new(MaterialIconKind.ChevronUp, Palette.TextDiamond2);
    private PennantLook _look;

    /// <param name="look">The present pennant.</param>
    /// <param name="name">The name on it.</param>
    public ClanAvatarEditor(PennantLook look, string name)
    {
        (int cloth, int tint) = ClanColorPicker.Find(look.Cloth);
        (_look, _name) = (look with { Cloth = PennantCatalog.Cloths[cloth][tint] }, name);
        // An unoffered cloth has by now become Cloths[0][0], since Find gives (0, 0) for a colour
        // it doesn't know.
        _chosenCloth = new Box(_look.Cloth, Panel.Radius) { Place = Place.At(0, 0, 72, 72) };
        _roomTabs = new NavBar(PennantCatalog.Rooms.Select(static (room, index) => new TabBarButton(_rooms[index], room.Name, index))) { Place = Place.Top(RoomsAt, RoomsHeight) };
        _roomTabs.Chosen += ShowRoom;
        Children =
        [
            new ScreenBar(Texts.Club_Emblem, Close, MaterialIconKind.Close),
            new Element
            {
                Place = Place.FillCentre(Stage.UsualCanvas.X - 2 * ListRow.SideMargin),
                Children =
                [
                    _pennant, _roomTabs, _pictures,
                    new PlainButton(new Row { Gap = ArrowGap, Children = [new LocalizedText(Texts.Club_Emblem_Cloth, TextStyle.Lead) { Grow = 1 }, _chosenCloth, _arrow] }) { Place = Place.Top(ClothAt, ClothHeight), IsSwitch = true, Press = ToggleColorSelection },
                    new Column { Place = Place.Top(ColoursAt, margin: -ClanColorPicker.RingRoom), Children = [_colours] },
                ],
            },
            new FootButtons(new Button(Texts.Club_Emblem_Use, ButtonKind.Primary, ButtonSize.Main) { Press = () => Answer(_look) }),
        ];
        // If no room has the picture, the default pair has index 0, so the first room opens with
        // no tile marked.
        int room = PennantCatalog.Rooms.Select(static (one, index) => (one, index)).FirstOrDefault(one => one.one.Pictures.Contains(_look.Picture)).index;
        _roomTabs.OnSwapToMenu(room);
        ShowRoom(room);
        Show(_look);
        ToggleColorSelection();
    }

    /// <summary>Shows or hides the colours.</summary>
    private void ToggleColorSelection()
    {
        // The drawer's content is itself the open state, so the constructor's call finds it empty
        // and opens it.
        bool opens = _colours.Content is null;
        _arrow.Kind = opens ? MaterialIconKind.ChevronUp : MaterialIconKind.ChevronDown;
        if (!opens)
        {
            _colours.Content = null;
            return;
        }
        ClanColorPicker colours = new(_look.Cloth);
        // Reads _look when the colour is picked, so a picture chosen since the drawer opened is
        // kept.
        colours.ColorSelected += colour => Show(_look with { Cloth = colour });
        _colours.Content = colours;
    }

    private void ShowRoom(int room) => _pictures.Children = [.. PennantCatalog.Rooms[room].Pictures.Select((picture, index) =>
    {
        ChoiceTile tile = new(new PennantLook(picture, _look.Cloth).Print, index) { Press = () => Show(_look with { Picture = picture }), Subject = picture };
        tile.SetActiveState(picture == _look.Picture);
        return tile;
    })];

    /// <summary>Animates the new pennant over the old one, from top to bottom.</summary>
    private void Sweep(Pennant pennant)
    {
        if (!ActiveInTree)
        {
            _pennant.Children = [pennant];
            return;
        }
        // The mask begins with width 0 and its full height, and just the width grows, so the new
        // pennant is uncovered sideways from its left edge while the old one stays beneath.
        Element over = new() { Place = Place.At(0, 0, 0, SweptHeight), Mask = Mask.Rectangle, Children = [pennant] };
        _pennant.Children.Add(over);
        over.WidthTo(pennant.Place.Size.X, Motions.Quick).Then(() =>
        {
            // Clears what lies below this layer, but not layers added later. With A, B and C
            // stacked by two quick choices, the end of B's sweep destroys A and leaves C running.
            while (_pennant.Children[0] != over)
                _pennant.Children[0].Destroy();
        });
    }

    private void Show(PennantLook look)
    {
        _look = look;
        Sweep(new Pennant(look, _name));
        _chosenCloth.Fill = look.Cloth;
        foreach (ChoiceTile tile in _pictures.Children.OfType<ChoiceTile>())
            tile.SetActiveState(Equals(tile.Subject, look.Picture));
    }
}
