using Zarn.League.Football;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.Tests.Economy;
using Zarn.League.World;

namespace Zarn.League.Tests.Balance;

/// <summary>The cards of several players of the same kind, a collection for each player.</summary>
internal sealed record Collections(string Name, IReadOnlyList<CatalogItem[]> Owners)
{
    /// <summary>No line-up fields more copies of a card.</summary>
    private const int MostCopies = 2;

    public static async Task<Collections> Of(TestLeague league, string name, int players, int? sessions = null)
    {
        // The welcome gift holds athletes of the next game, so the league must have planned it.
        await league.Server.CatchUp();
        List<CatalogItem[]> owners = [];
        for (int i = 0; i < players; i++)
        {
            Player player = await league.SignIn();
            var dice = new Dice(Dice.Seed(1, $"{name} {i}"));
            List<CatalogItem> cards = await league.Server.Service<Database>().Write(db =>
                new Career(league.Server, db, player.ProfileId, new Habit(name, Pause: 1, Events: 1, Skill: 0), dice).Play(sessions).Collection);
            owners.Add([.. cards.GroupBy(card => card.ItemId).SelectMany(copies => copies.Take(MostCopies))]);
        }
        return new(name, owners);
    }

    /// <summary>One collection with every card whose level fits.</summary>
    public static Collections Full(TestLeague league, string name, Func<Card, bool> level) =>
        new(name, [[.. league.Server.Service<Catalog>().Content.Items.Where(item => item.Card is { DustId: not null } card && level(card))]]);
}
