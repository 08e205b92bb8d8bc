using Zarn.Events;
using Zarn.League;
using Zarn.League.Football;
using Zarn.League.Testing;
using Zarn.League.World;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Game.Tests.Events;

/// <summary>A game in which only the player's quarterback scores, so that the line-up wins the event and the best medal.</summary>
internal static class StarGame
{
    private static readonly TimeSpan _second = TimeSpan.FromSeconds(1);

    private static readonly LeagueWorld _world = LeagueWorld.Read(Path.Combine(AppContext.BaseDirectory, "content"));

    /// <param name="league">The league.</param>
    /// <param name="zarnEvent">An event without a line-up yet. Only its first game has any plays.</param>
    /// <param name="wait">Lets frames pass until a task is done.</param>
    /// <param name="pass">Lets time pass.</param>
    /// <param name="beforeEnd">Called before the game ends.</param>
    /// <param name="twin">Another difficulty of the contest, which gets the same line-up; null for none.</param>
    public static void Win(LeagueServer league, ZarnEvent zarnEvent, Action<Task> wait, Action<TimeSpan> pass, Action? beforeEnd = null, ZarnEvent? twin = null)
    {
        OnlineSDK online = OnlineSDK.Instance;
        GameScript game = Of(league.Script($"{zarnEvent.Games[0].Id}"));
        GameScript[] others = [.. zarnEvent.Games.Skip(1).Select(other => Of(league.Script($"{other.Id}")))];
        Athlete[] squad = [.. _world.Squad(game.Book.Game.Away)];
        Athlete Away(Position position, int depth = 0) => squad.Where(athlete => athlete.Position == position).ElementAt(depth);
        Athlete star = Away(Position.QB, 1);
        // The free agents of the team, in the order of its squad.
        CardValue[] lent = [.. squad.SelectMany(athlete => online.Get<CardManager>().FreeAgentCards.Values.Where(card => card.ZarnId == athlete.ZarnId))];
        CardValue Lent(CardPosition position, int depth) => lent.Where(card => card.Position == position).ElementAt(depth);
        Guid[] team = [.. new[] { Lent(CardPosition.QB, 1), Lent(CardPosition.RB, 1), Lent(CardPosition.WR, 2), Lent(CardPosition.WR, 3), Lent(CardPosition.TE, 1) }.Select(card => card.Id)];
        foreach (ZarnEvent entered in new[] { zarnEvent, twin }.OfType<ZarnEvent>())
            Assert.True(Of(online.Get<IEventManager>().RegisterLineup(entered, team, [])).IsSuccess);

        Athlete kicker = _world.Squad(game.Book.Game.Home).First(athlete => athlete.Position == Position.K);
        pass(zarnEvent.GetNextGameSchedule()!.GameTimeUTC - online.Get<ServerTimeManager>().UtcNow + _second);
        Tell(game.Book.KickoffTouchback(kicker));
        for (int i = 0; i < 8; i++)
        {
            Tell(game.Book.Run(star, 100));
            Tell(game.Book.ExtraPoint(Away(Position.K), good: true));
            Tell(game.Book.KickoffTouchback(Away(Position.K)));
            Tell(game.Book.PuntTouchback(_world.Squad(game.Book.Game.Home).First(athlete => athlete.Position == Position.P)));
        }
        beforeEnd?.Invoke();
        foreach (GameScript other in others)
        {
            Tell(other.Book.KickoffTouchback(_world.Squad(other.Book.Game.Home).First(static athlete => athlete.Position == Position.K)), other);
            Tell(other.Book.End(), other);
        }
        Tell(game.Book.End());

        void Tell(Play told, GameScript? elsewhere = null)
        {
            pass(_second);
            wait((elsewhere ?? game).Tell(told));
            pass(_second);
            wait(league.CatchUp());
        }

        T Of<T>(Task<T> task)
        {
            wait(task);
            return task.GetAwaiter().GetResult();
        }
    }
}
