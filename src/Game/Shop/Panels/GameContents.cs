namespace Zarn.Shop.Panels;

/// <summary>The offers for a game, below its band.</summary>
internal sealed class GameContents : Column
{
    private const float Foot = 4;

    /// <summary>Negative gaps, because the tiles here have no ground, but keep the space for one.</summary>
    private const float AboveTiles = -32, BetweenTiles = -28;

    private const int Columns = 3;

    public GameContents(ShopServices shop, GameBundle game, Action? close)
    {
        Place = Place.Top();
        Padding = new Insets(0, 0, 0, Foot);
        Children = [new PanelBar(GameTitles.Get(game.Teams) is { IsNullOrEmpty: false } title ? title : TextData.Literal(game.Name), close), new Grid { Columns = Columns, RowGap = BetweenTiles, Padding = new Insets(0, AboveTiles, 0, 0), Children = [.. PackTiles.Make(shop, game.Items)] }];
    }
}
