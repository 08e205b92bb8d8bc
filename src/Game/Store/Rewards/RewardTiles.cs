using System.Numerics;
using Zarn.Engine.Motion;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Sounds;

namespace Zarn.Store.Rewards;

/// <summary>Everything that was won, a tile for each. More than four scroll sideways, to the edges of the screen.</summary>
public sealed class RewardTiles : Element
{
    private const int MostLarge = 3, MostInSight = 4;
    private const float Gap = 24, SideMargin = 40, BetweenTwo = 0.08f, Smaller = 0.96f;

    private readonly RewardTile[] _tiles;

    /// <summary>As wide as the screen, money first.</summary>
    public RewardTiles(params IReadOnlyList<Prize> prizes)
    {
        _tiles = [.. prizes.OrderBy(Priority).Select(prize => new RewardTile(prize, prizes.Count <= MostLarge))];
        Row row = new() { Gap = Gap, Children = [.. _tiles] };
        Place = Place.Top(height: prizes.Count <= MostLarge ? RewardTile.LargeHeight : RewardTile.SmallSide);
        if (prizes.Count <= MostInSight)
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

    /// <summary>Hides all of them, and brings one after the other after so many seconds.</summary>
    public Tween Appear(float after = 0)
    {
        TweenSequence all = new TweenSequence().For(this);
        foreach ((int index, RewardTile tile) in _tiles.Index())
        {
            float at = after + BetweenTwo * index;
            tile.Opacity = 0;
            all.Call(at, () => tile.PlaySfx(Sfx.Tile))
                .Insert(at, tile.FadeTo(1, Motions.Panel))
                .Insert(at, tile.ScaleTo(1, Motions.Panel).From(new Vector2(Smaller)));
        }
        return all;
    }

    private static int Priority(Prize prize) => prize is CurrencyPrize money ? CurrencyTypeMap.Currencies[money.Currency].OrderingPriority : int.MaxValue;
}
