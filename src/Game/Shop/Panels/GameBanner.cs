/*
 * Draws a game's banner, which unfolds from a band with fanned packs into a row of tiles with
 * prices. Everything that moves depends on one number, Openness, from 0 for closed to 1 for open.
 * Setting IsOpen animates it, or sets it at once outside the active tree; each change invalidates
 * the layout, and MeasureContent and Arrange derive height, opacity and pack positions from it.
 * The packs belong to neither state but to a stage of their own, so the same elements travel
 * between both.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Packs;
using Zarn.UI.Football;
using Zarn.UI.Packs;
using Zarn.UI.Stadium;

namespace Zarn.Shop.Panels;

/// <summary>
/// The large banner for a game's packs. When it is closed, the packs stand behind the band with the teams; when it is pressed, they move
/// apart and can be bought one by one.
/// </summary>
internal sealed class GameBanner : Element
{
    private const float BandHeight = 192, FootHeight = 112, OpenHeight = 500, Side = 32;
    private const float PackWidth = 168, PackHeight = PackWidth / Pack.WidthToHeight, FannedWidth = 150, FannedTop = 13, FannedDrop = 24, FanDistance = 106, FanTurn = 9;
    private const float TilesTop = 80, PackTop = 120;

    private readonly Element _closed, _open, _stage;
    /// <summary>
    /// In the order of the offers, which is also the order of the tiles, so that pack i arrives at
    /// tile i.
    /// </summary>
    private readonly Pack[] _packs;
    private Tween? _motion;

    public GameBanner(ShopServices shop, GameBundle game)
    {
        // Only packs are shown, and at most three; further items of the game are left out.
        ShopOffers[] items = [.. game.Items.Where(static item => item.Type == ShopOfferType.Pack).Take(3)];
        TextData title = Texts.Shop_EventPacks(game.Name);
        _packs = [.. items.Select(static item => new Pack(item.Offer.GetLook(), PackWidth) { Pivot = new(0.5f, 1) })];
        // Sorting by a bool puts false first and keeps the order of equals, so the second pack
        // becomes the last child: 0, 2, 1. The array itself keeps its order, which Arrange needs.
        _stage = new Element { Place = Place.Top(height: BandHeight), Mask = Mask.Rounded(Panel.Radius), Children = [.. _packs.OrderBy(pack => Array.IndexOf(_packs, pack) == 1)] };
        _closed = new Element
        {
            Place = Place.Top(height: BandHeight + FootHeight),
            Children = [new PictureButton(MakeClosed(title, items, game.Teams), Panel.Radius) { Place = Place.Fill(), Press = () => IsOpen = true }],
        };
        _open = new Element
        {
            Place = Place.Top(height: OpenHeight),
            Active = false,
            Children =
            [
                new PanelBar(title, () => IsOpen = false) { Place = Place.Top() },
                new Row { Place = Place.Top(TilesTop), Children = [.. items.Select(item => MakeTile(shop, item))] },
            ],
        };
        Mask = Mask.Rounded(Panel.Radius);
        Children = [_open, _closed, _stage];
    }

    /// <summary>Raised with the new state at every change.</summary>
    public event Action<bool>? Toggled;

    /// <summary>Whether it is open, so that each pack can be pressed.</summary>
    public bool IsOpen
    {
        get;
        set
        {
            // Setting the same value raises no event and starts no motion, so a caller can restore
            // a closed banner without effect.
            if (field == value)
                return;
            field = value;
            // Both states must be active while they cross-fade; Rest later switches off the one
            // that isn't wanted. Rest reads IsOpen, so the field has to be set before it runs.
            _open.Active = _closed.Active = true;
            _open.BlocksInput = value;
            _motion?.Kill();
            if (ActiveInTree)
                _motion = this.Animate(() => Openness, openness => Openness = openness, value ? 1 : 0, Motions.Panel).Then(Rest);
            else
                Rest();
            Guard.Raise(Toggled, value);
        }
    }

    private float Openness { get; set { field = value; InvalidateLayout(); } }

    /// <summary>Ends the animation, or replaces it while nobody sees it.</summary>
    private void Rest() => (Openness, _open.Active, _closed.Active) = (IsOpen ? 1 : 0, IsOpen, !IsOpen);

    /// <summary>
    /// The height grows from 192 + 112 = 304 when closed to 500 when open; halfway it is 402.
    /// </summary>
    protected override Vector2 MeasureContent(float width) => new(width, float.Lerp(BandHeight + FootHeight, OpenHeight, Openness));

    protected override void Arrange()
    {
        // One text fades out before the other fades in, so that they never overlap.
        (_closed.Opacity, _open.Opacity) = (Math.Max(0, 1 - 2 * Openness), Math.Max(0, 2 * Openness - 1));
        _stage.Height = float.Lerp(BandHeight, OpenHeight, Openness);
        for (int i = 0; i < _packs.Length; i++)
        {
            // The distance from the middle, counted in packs: -1, 0, 1 for three, -0.5 and 0.5 for
            // two, 0 for one.
            float aside = i - (_packs.Length - 1) / 2f;
            float fannedFoot = FannedTop + FannedWidth / Pack.WidthToHeight + FannedDrop * MathF.Abs(aside), foot = PackTop + PackHeight;
            // Positions are those of the foot's centre, because the pivot is (0.5, 1). With three
            // packs and a width of 960, the centres move from 374, 480 and 586 to 160, 480 and
            // 800, the middles of three equal columns.
            Vector2 fanned = new(Width / 2 + FanDistance * aside, fannedFoot), placed = new(Width / 2 + Width / Math.Max(1, _packs.Length) * aside, foot);
            _packs[i].Position = Vector2.Lerp(fanned, placed, Openness);
            _packs[i].Rotation = FanTurn * aside * (1 - Openness);
            // From 150 / 168, about 0.89, to full size.
            _packs[i].Scale = new(float.Lerp(FannedWidth / PackWidth, 1, Openness));
        }
        base.Arrange();
    }

    protected override void Draw(SKCanvas canvas) => canvas.DrawRect(0, 0, Width, Height, Brush.Fill(Palette.Default_1));

    /// <summary>A tile with an empty picture of fixed width. The packs of the banner move there.</summary>
    private static Tile MakeTile(ShopServices shop, ShopOffers item)
    {
        Tile tile = PackTiles.MakeAround(shop, item, new Element { Width = PackWidth, Height = PackHeight });
        tile.Grow = 1;
        return tile;
    }

    private static Element MakeClosed(TextData title, IEnumerable<ShopOffers> items, IReadOnlyList<TeamId> teams) => new()
    {
        Place = Place.Fill(),
        Children =
        [
            MakeBand(teams),
            new Row
            {
                Place = Place.Top(BandHeight, FootHeight),
                Padding = new Insets(Side, 0),
                Gap = 24,
                Children = [new LocalizedText(title, TextStyle.Lead) { Grow = 1 }, new LocalizedText(Texts.Shop_From, TextStyle.Small, Palette.TextDiamond3), ShopPrices.MakeLowest([.. items])],
            },
        ],
    };

    /// <summary>
    /// The band needs exactly two teams, home first, and data for both; in any other case an empty
    /// shelf of the same height takes its place, so the layout stays the same.
    /// </summary>
    private static Element MakeBand(IReadOnlyList<TeamId> teams) =>
        teams is [var home, var away] && TeamsDatas.GetTeamDataById(home) is { } homeTeam && TeamsDatas.GetTeamDataById(away) is { } awayTeam
            ? new GameBand(homeTeam.Look, awayTeam.Look, BandHeight) { HasRoom = true }
            : new Element { Place = Place.Top(height: BandHeight), Mask = Mask.Rectangle, Children = [new Art { Artwork = new Shelf(null, 2), Place = Place.Top() }] };
}
