using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Migrations;

/// <summary>
/// The goods of a purchase stood only in the store's files, and were lost when the product wasn't sold any more. This saves them with
/// the purchase.
/// </summary>
internal sealed class PurchasesKeepTheirGoods : IMigration
{
    private static readonly Dictionary<string, (string Item, int Quantity)[]> _products = new()
    {
        ["zarn.diamonds.80"] = [("diamonds", 80)],
        ["zarn.diamonds.450"] = [("diamonds", 450)],
        ["zarn.diamonds.1000"] = [("diamonds", 1000)],
        ["zarn.diamonds.2200"] = [("diamonds", 2200)],
        ["zarn.diamonds.6000"] = [("diamonds", 6000)],
        ["zarn.diamonds.13000"] = [("diamonds", 13000)],
        ["zarn.box.3"] = [("Box of 3", 1)],
        ["zarn.box.12"] = [("Box of 12", 1)],
        ["zarn.bundle.season-opener"] =
        [
            ("coins", 5000), ("diamonds", 100), ("adrenaline", 50), ("Dynasty league pack", 1), ("Classic Plus league pack", 3),
            ("Classic league pack", 2), ("season opener", 1),
        ],
    };

    public void Run(Db db)
    {
        db.Run($"alter table purchases add column goods text");
        foreach ((string product, (string Item, int Quantity)[] items) in _products)
        {
            var goods = new { Token = NamedId.Of($"item paid {product}"), Items = items.Select(item => new { ItemId = NamedId.Of($"item {item.Item}"), item.Quantity }) };
            db.Run($"update purchases set goods = {Kept.Text(goods)} where product = {product}");
        }
    }
}
