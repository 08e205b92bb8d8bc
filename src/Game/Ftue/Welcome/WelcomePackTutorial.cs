using Zarn.Accounts;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Ftue.Tutorials;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Tracking;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;

namespace Zarn.Ftue.Welcome;

/// <summary>
/// The first launch: it explains the game, lets the player choose a team, and opens his first pack. If something fails, it ends without the
/// pack.
/// </summary>
/// <param name="services">What it needs of the rest of the game.</param>
/// <param name="scene">The element in which its screens are shown.</param>
internal sealed class WelcomePackTutorial(FtueServices services, Element scene) : FtueTutorial<bool>("Welcome Pack")
{
    /// <summary>How long the player waits for his pack before he goes on without it.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);

    /// <summary>The time until the first reward covers the whole screen.</summary>
    private static readonly TimeSpan _untilCovered = TimeSpan.FromSeconds(1);

    private static readonly (CardPosition Position, CardKind Kind, AbilityType Ability, int Bonus)[] _fan =
    [
        (CardPosition.QB, CardKind.Common, AbilityType.PassingYards, 5), (CardPosition.WR, CardKind.Premium, AbilityType.ReceivingYards, 15),
        (CardPosition.RB, CardKind.Legendary, AbilityType.RushingYards, 25), (CardPosition.TE, CardKind.Unique, AbilityType.ReceivingYards, 40),
        (CardPosition.K, CardKind.Premium, AbilityType.FieldGoals, 15),
    ];

    private EventScreenServices Events => services.GameCenter.Events;

    private RewardSequencerManager Rewards => services.Packs.Rewards;

    private bool IsTaken => Events.FirstRewards.WelcomePack == FirstReward.Taken;

    /// <summary>True when the player has his pack; false when he goes on without it.</summary>
    protected override async Task<bool> Run()
    {
        SetStep("A Game Played With Cards");
        TaskCompletionSource seen = new();
        GameOfCards intro = new(FindCards(), () => seen.TrySetResult());
        scene.Children = [intro];
        await seen.Task.WaitAsync(scene.Gone);

        SetStep("Select Team Panel");
        FtueSelectTeamPanel panel = new(FindNextGame);
        scene.Children.Add(panel);
        intro.GiveWay();
        panel.Come();
        TeamData team = await panel.Choose();
        TrackingEvents.SendFavoriteTeamEvent(team.TeamName);
        while (true)
        {
            Rewards.Pause();
            Task<OnlineAsyncResult<InventoryChange>> claiming = Claim(team.TeamId);
            await Task.WhenAny(claiming, UntilTaken(), Task.Delay(_patience, Time.Provider, scene.Gone));
            if (IsTaken)
            {
                Rewards.Resume();
                await ShowPack();
                return true;
            }
            if (!claiming.IsCompleted || (await claiming).End is not null)
            {
                // The league's answer is still to come. The menu will show the cards.
                Rewards.DisplayReward = null;
                Rewards.Resume();
                Background.Observe(TellLater(claiming));
                return EndWithoutPack();
            }
            Rewards.Resume();
            Code refusal = (await claiming).Error!;
            if (!await ErrorPopup.OfferAnotherTry(refusal, PurchaseFailure.Explain(refusal), scene))
                return EndWithoutPack();
        }
    }

    private bool EndWithoutPack()
    {
        SetStep("Finish Tutorial");
        WelcomedDevice.SaveWelcomePackCompleted();
        return false;
    }

    /// <summary>Ends when the inventory holds the pack, which may be before the league answers the claim.</summary>
    private async Task UntilTaken() => await Wait.Until(() => IsTaken, scene.Gone);

    private Task<OnlineAsyncResult<InventoryChange>> Claim(TeamId team) =>
        Events.FirstRewards.GetWelcomePackFTUEOffer(team) is { } pack
            ? Events.FirstRewards.ClaimFTUEReward(pack)
            : Task.FromResult<OnlineAsyncResult<InventoryChange>>(PurchaseFailure.Of(PurchaseFailure.OfferGone));

    private async Task TellLater(Task<OnlineAsyncResult<InventoryChange>> claiming)
    {
        await PrimaryStoreUiHelper.Tell(claiming.IsCompleted ? await claiming : await OnItsWay.Show(claiming));
        if (IsTaken)
            TrackingEvents.SendTutorialCompleted();
    }

    /// <summary>
    /// Shows the cards of the pack, and ends after the last one. Below them the screen is emptied, so that the choice of teams doesn't
    /// reappear.
    /// </summary>
    private async Task ShowPack()
    {
        WelcomedDevice.SaveWelcomePackCompleted();
        Task shown = Rewards.ShowAllThatWait(scene.Gone);
        await Wait.RealTime(_untilCovered, scene.Gone);
        scene.Children = [new Box(Palette.BackGround) { Place = Place.Fill() }];
        await shown;
    }

    /// <summary>The two teams of the next game with an open event; null when there is none.</summary>
    private (TeamData Home, TeamData Road)? FindNextGame() =>
        Kickoffs.FindNextGame(Events.Events.AvailableEvents.Value) is { } next && TeamsDatas.GetTeamDataById(next.HomeTeam) is { } home && TeamsDatas.GetTeamDataById(next.AwayTeam) is { } road
            ? (home, road)
            : null;

    /// <summary>One athlete of each position, as different kinds of cards.</summary>
    private IReadOnlyList<CardFace> FindCards()
    {
        CardValue[] athletes = [.. Events.FreeAgents(new ZarnEvent())];
        HashSet<TeamId> teams = [];
        return [.. _fan.Select(one => Array.Find(athletes, athlete => athlete.Position == one.Position && teams.Add(athlete.Team)) is { } found
            ? found.GetFace() with { Kind = one.Kind, AbilityIcon = ModifiersDatas.GetIcon(one.Ability), Bonus = one.Bonus }
            : null).OfType<CardFace>()];
    }
}
