/*
 * Replaces the league's answers with broken ones and checks that the game fails in an orderly way,
 * without exceptions in its log. One test spoils a single route at a time during the start, one
 * slips a bad row into lists, and one calls the managers' request methods by reflection. The
 * spoiling is set up through the league's Disturbances, and Exceptions reads the result from the
 * recorded log. Restart and RevokeAllCache make sure that answers are fetched again and not
 * remembered.
 */
using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.SportsData.Schedules;

namespace Zarn.Game.Tests.Online;

/// <summary>Answers that don't come from the league, or are broken: a hotel's sign-in page, a proxy, a full disk.</summary>
public sealed partial class StrangeAnswersTests
{
    /// <summary>
    /// Each entry turns the real answer into a strange one. "half" keeps the first half, so 11
    /// characters become 5.
    /// </summary>
    private static readonly Dictionary<string, Func<string, string>> _strange = new()
    {
        ["page"] = _ => "<html><body>Welcome to the hotel</body></html>",
        ["nothing"] = _ => "",
        ["half"] = answer => answer[..(answer.Length / 2)],
        ["flood"] = _ => new string('x', 5 << 20),
    };

    /// <summary>
    /// Hands out the names instead of the functions, so each case shows in the results under a
    /// readable name.
    /// </summary>
    public static TheoryData<string> Kinds => [.. _strange.Keys];

    [Theory]
    [MemberData(nameof(Kinds))]
    [Trait("Category", "Long")]
    public void Whichever_route_answers_strangely_the_start_comes_to_an_end(string kind)
    {
        using OnlinePlay play = new();
        play.ComeIn();
        // A normal start provides the list: each path that was logged with status 200 is taken
        // once, so new routes are covered without being named here.
        string[] routes = [.. play.Log.Entries.Select(entry => Route().Match(entry.Message)).Where(match => match.Success).Select(match => match.Groups[1].Value).Distinct()];
        // Guards against a pattern that no longer fits the log, which would leave the loop with
        // little or nothing to test.
        Assert.True(routes.Length > 15);

        foreach (string route in routes)
        {
            // Set before the restart, so that the whole start meets the strange answer.
            play.League.Disturbances.Rewrite(route, _strange[kind]);
            play.Restart();
            TryToComeIn(play);
            Assert.Empty(Exceptions(play.Log));
            // Undone after each round, so that only one route is broken at a time.
            play.League.Disturbances.Calm();
        }
        // With the disturbances gone, an ordinary start must work again; nothing harmful may have
        // been kept from the strange answers.
        play.Restart();
        play.ComeIn();
    }

    [Fact]
    public void A_bad_row_in_every_list_of_the_league_costs_nothing_else()
    {
        using OnlinePlay play = new();
        play.ComeIn();
        // The number from an undisturbed start is the yardstick for the one with bad rows.
        int games = play.Online.Get<SportManager>().ScheduleList.Count;

        play.Restart();
        // Without this, lists could come from the cache and never meet the bad rows.
        play.Online.Get<CacheManager>().RevokeAllCache();
        play.League.Disturbances.Rewrite("", WithBadRows);
        play.ComeIn();

        Assert.Equal(games, play.Online.Get<SportManager>().ScheduleList.Count);
        // Proves that a bad row was met and left out; equal counts alone would also appear if
        // nothing had been spoiled.
        Assert.Contains(play.Log.Entries, entry => entry.Message.StartsWith("Left out 1 unreadable of", StringComparison.Ordinal));
        Assert.Empty(Exceptions(play.Log));
    }

    [Theory]
    [MemberData(nameof(Kinds))]
    [Trait("Category", "Long")]
    public void A_strange_answer_to_any_manager_is_a_failure_and_no_exception(string kind)
    {
        using OnlinePlay play = new();
        play.ComeIn();
        play.Online.Get<CacheManager>().RevokeAllCache();
        play.League.Disturbances.Rewrite("", _strange[kind]);

        int questions = 0;
        // Requests about accounts are left out, because they end the session that the others need.
        foreach (object manager in play.Online.Managers.Where(manager => manager is not (AccountService or SessionService)))
        {
            foreach (MethodInfo question in manager.GetType().GetMethods().Where(IsQuestion))
            {
                // An exception thrown before the method returns its task comes out of Invoke and
                // fails the test directly.
                play.Wait((Task)question.Invoke(manager, [.. question.GetParameters().Select(parameter => Anything(parameter.ParameterType))])!);
                questions++;
            }
        }

        // Makes sure that the filter still finds methods, since a loop over none would pass.
        Assert.True(questions > 15);
        Assert.Empty(Exceptions(play.Log));
    }

    /// <summary>
    /// Accepts methods that return a Task of an OnlineAsyncResult. The name is compared by its
    /// start, because reflection adds a suffix to generic names, as in OnlineAsyncResult`1. Generic
    /// interfaces stay allowed as parameters, since Anything can fill them with an array.
    /// </summary>
    private static bool IsQuestion(MethodInfo method) =>
        !method.IsGenericMethod && method.ReturnType.IsGenericType && method.ReturnType.GetGenericTypeDefinition() == typeof(Task<>)
        && method.ReturnType.GenericTypeArguments[0].Name.StartsWith(nameof(OnlineAsyncResult), StringComparison.Ordinal)
        // Parameters that only a manager can create are left out.
        && !method.GetParameters().Any(static parameter => parameter.ParameterType is { IsInterface: true, IsGenericType: false });

    /// <summary>
    /// Makes up an argument of the given type, calling itself for rows and constructor parameters.
    /// The order matters: Guid is a value type, so it has to be handled before the general case,
    /// which would give an empty one. An IReadOnlyList of strings, for example, becomes an array
    /// holding "x".
    /// </summary>
    private static object? Anything(Type type)
    {
        if (type == typeof(string))
            return "x";
        if (type == typeof(Guid))
            return Guid.NewGuid();
        if (type.IsSubclassOf(typeof(Delegate)))
            return null;
        if (type.IsValueType)
            return Activator.CreateInstance(type);
        if (type.IsInterface && type.GenericTypeArguments is [var row])
        {
            Array rows = Array.CreateInstance(row, 1);
            rows.SetValue(Anything(row), 0);
            return rows;
        }
        // Takes the public constructor with the fewest parameters; a type without one gives null.
        ConstructorInfo? simplest = type.GetConstructors().MinBy(constructor => constructor.GetParameters().Length);
        return simplest?.Invoke([.. simplest.GetParameters().Select(parameter => Anything(parameter.ParameterType))]);
    }

    /// <summary>
    /// Goes as far into the game as the answers allow. A refused session or an OnlineException is
    /// an acceptable end; any other exception fails the test.
    /// </summary>
    private static void TryToComeIn(OnlinePlay play)
    {
        if (play.Wait(play.Online.RegisterAsyncRequest(play.Online.Services.Facade.CreateSession(new PlayerCredentials(Guid.NewGuid())))).Failed)
            return;
        play.Online.PostLogin();
        try
        {
            play.OpenMenu();
        }
        catch (OnlineException)
        {
            // The game tells the player about the error, and lets them try again.
        }
    }

    private static string WithBadRows(string answer)
    {
        // Answers that aren't a JSON object or array are passed on as they are, since there is no
        // list in them to spoil.
        if (answer is not ['{' or '[', ..] || JsonNode.Parse(answer) is not { } whole)
            return answer;
        Spoil(whole);
        return whole.ToJsonString();

        // Turns {"a":[{"b":1}]} into {"a":["no row",{"b":1}]}. Lists that are empty or don't start
        // with an object stay as they are.
        static void Spoil(JsonNode? node)
        {
            if (node is JsonObject members)
            {
                foreach ((_, JsonNode? member) in members)
                    Spoil(member);
            }
            else if (node is JsonArray { Count: > 0 } rows && rows[0] is JsonObject)
            {
                foreach (JsonNode? row in rows)
                    Spoil(row);
                // Inserted only after the loop, because changing the array while it is being
                // enumerated would throw.
                rows.Insert(0, "no row");
            }
        }
    }

    /// <summary>The logged exceptions, none of which should have happened.</summary>
    private static IEnumerable<string> Exceptions(RecordingLogger log) =>
        log.Entries.Where(entry => entry.Level >= LogLevel.Error && entry.Message.Contains("   at ", StringComparison.Ordinal)).Select(entry => entry.Message);

    /// <summary>
    /// Group 1 is the path without its query: a logged GET of /v2/offers?limit=10 that ended in 200
    /// gives /v2/offers. Lines with another status don't match.
    /// </summary>
    [GeneratedRegex(@"^\w+ https?://[^/]+([^?:]+)\S*: 200 ")]
    private static partial Regex Route();
}
