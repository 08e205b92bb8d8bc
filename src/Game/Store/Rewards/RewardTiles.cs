/*
 * Lays out won prizes as tiles and can fade them in one after another. Setting the prizes, or a
 * switch of the window between one and two columns, runs Show, which sorts the prizes, builds new
 * tiles and hands them to one of two layouts. Each layout sets the height along with the children.
 * Appear works on the tiles of the latest Show, so call it after the prizes are set.
 */
using System.Numerics;
using Zarn.Engine.Motion;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Sounds;

namespace Zarn.Store.Rewards;

/// <summary>
/// A tile for each prize that was won. More than four scroll sideways, to the edges of the screen; beside the picture of a wide scene they
/// stand in rows.
/// </summary>
public sealed class RewardTiles : Element
{
    private const int MostLarge = 3, MostInSight = 4, MostRowsInSight = 3;
    private const float Gap = 24, SideMargin = 40, BetweenTwo = 0.08f, Smaller = 0.96f;

    private RewardTile[] _tiles = [];
    private bool _areInRows;

    /// <summary>The tiles use the whole width, money first.</summary>
    public RewardTiles(params IReadOnlyList<Prize> prizes)
    {
        Place = Place.Top();
        Prizes = prizes;
        Add(new FitsWindow(columns =>
        {
            // Only a real change rebuilds the tiles; the field starts as false, which matches the
            // single row built when the prizes were set.
            if (columns.AreTwo == _areInRows)
                return;
            _areInRows = columns.AreTwo;
            Show();
        }));
    }

    /// <summary>The prizes that are shown.</summary>
    public IReadOnlyList<Prize> Prizes
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Hides all tiles, and shows one after the other after this many seconds.</summary>
    public Tween Appear(float after = 0)
    {
        TweenSequence all = new TweenSequence().For(this);
        foreach ((int index, RewardTile tile) in _tiles.Index())
        {
            // With no delay, the third tile starts at 0.16 seconds.
            float at = after + BetweenTwo * index;
            tile.Opacity = 0;
            all.Call(at, () => tile.PlaySfx(Sfx.Tile))
                .Insert(at, tile.FadeTo(1, Motions.Panel))
                .Insert(at, tile.ScaleTo(1, Motions.Panel).From(new Vector2(Smaller)));
        }
        return all;
    }

    protected override Vector2 MeasureContent(float width) => new(width, Place.Size.Y);

    /// <summary>
    /// Prizes other than money share the highest value, and the stable sort keeps them in their
    /// given order behind it.
    /// </summary>
    private static int Priority(Prize prize) => prize is CurrencyPrize money ? CurrencyTypeMap.Currencies[money.Currency].OrderingPriority : int.MaxValue;

    private void Show()
    {
        bool areLarge = _areInRows || Prizes.Count <= MostLarge;
        _tiles = [.. Prizes.OrderBy(Priority).Select(prize => new RewardTile(prize, areLarge))];
        if (_areInRows)
            ShowInRows();
        else
            ShowInOneRow(areLarge ? RewardTile.LargeHeight : RewardTile.SmallSide);
    }

    private void ShowInOneRow(float height)
    {
        Row row = new() { Gap = Gap, Children = [.. _tiles] };
        Height = height;
        // Four small tiles with gaps take 1000, about as much as three large ones with 999.
        if (_tiles.Length <= MostInSight)
        {
            (row.Place, row.Along) = (Place.Fill(), Align.Centre);
            Children = [row];
        }
        else
        {
            row.Padding = new Insets(SideMargin, 0);
            Children = [new ScrollView { Place = Place.Fill(), Sideways = true, UpAndDown = false, Content = row }];
        }
    }

    private void ShowInRows()
    {
        // Two or four tiles make pairs, so that four fill a square; the division rounds up, so
        // five tiles take two rows of three.
        int inARow = _tiles.Length is 2 or 4 ? 2 : 3, rows = (_tiles.Length + inARow - 1) / inARow;
        Grid grid = new() { Columns = inARow, Gap = Gap, Cell = new(0, RewardTile.LargeHeight), Children = [.. _tiles] };
        // The last row has no gap below it: two rows give 2 * 344 - 24 = 664. Without tiles the
        // result would be -24, hence the lower limit of 0.
        Height = Math.Max(0, Math.Min(rows, MostRowsInSight) * (RewardTile.LargeHeight + Gap) - Gap);
        if (rows > MostRowsInSight)
            Children = [new ScrollView { Place = Place.Fill(), Content = grid }];
        else
        {
            grid.Place = Place.Fill();
            Children = [grid];
        }
    }
}
