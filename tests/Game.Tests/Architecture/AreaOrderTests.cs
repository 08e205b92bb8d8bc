using Mono.Cecil;
using Zarn.App;
using Zarn.League;
using Zarn.Online;

namespace Zarn.Game.Tests.Architecture;

/// <summary>
/// Keeps the areas of game and league in order: each may only use the areas before it, so that it can be read and changed without those after
/// it. The test reads the compiled types, so it finds every use.
/// </summary>
public sealed class AreaOrderTests
{
    /// <summary>The areas in order. The last one is the start-up, which may use all others.</summary>
    private static readonly string[] _game =
    [
        "Accounts", "SportsData", "Store", "Events", "EventScreens", "GameCenter", "Results", "Shop", "Clans", "Chat", "Community",
        "LiveOps", "Ftue", "Platform", "Profile", "App",
    ];

    /// <summary>
    /// The areas in order. The last one is the league's start, which may use all others. Other types in the league's own folder, such as its
    /// clock, are used by the areas.
    /// </summary>
    private static readonly string[] _league =
    [
        "World", "Football", "Storage", Served, "Hosting", "Basics", "Parameters", "Notifications", "Statistics", "Accounts", "Conduct", "Personas",
        "Entities", "Assets", "Rankings", "Games", "Store", "Levels", "Claims", "Purchases", "Events", "Lineups", "Rivals", "Scores", "Live",
        "Clans", "Chests", "Chat", "Community", "BackOffice", "Pages", "Pacing", "Testing", "Migrations", Start,
    ];

    private const string Served = "the league’s own folder", Start = "its start";

    private static readonly string[] _startsLeague = [nameof(LeagueServer), "Areas", "CommandLine", "Program"];

    [Fact]
    public void An_area_of_the_game_uses_only_those_before_it() => Check(typeof(GameManager), "Zarn", _game);

    [Fact]
    public void An_area_of_the_league_uses_only_those_before_it() => Check(typeof(LeagueServer), "Zarn.League", _league);

    /// <summary>Lessons replace the services of screens, so screens must get them as parameters.</summary>
    [Fact]
    public void Only_start_up_looks_up_the_menu_and_nobody_looks_up_a_manager()
    {
        using ModuleDefinition game = ModuleDefinition.ReadModule(typeof(GameManager).Assembly.Location);
        string[] breaches =
        [
            .. from type in game.GetTypes()
               from method in type.Methods
               where method.HasBody
               from instruction in method.Body.Instructions
               let called = instruction.Operand as MethodReference
               where called is { Name: "get_Instance", DeclaringType: GenericInstanceType { GenericArguments: [{ Name: nameof(MainMenu) }] } } && AreaOf(type, "Zarn") != _game[^1]
                   || called is { Name: nameof(OnlineSDK.Get), DeclaringType.Name: nameof(OnlineSDK) }
               select $"{type.FullName}.{method.Name}",
        ];
        Assert.True(breaches.Length == 0, $"Give them an IWays, or the manager itself:\n{string.Join('\n', breaches.Order())}");
    }

    [Theory]
    [InlineData(nameof(Samples.Member))]
    [InlineData(nameof(Samples.Argument))]
    [InlineData(nameof(Samples.StaticCall))]
    [InlineData(nameof(Samples.InsideLambda))]
    [InlineData(nameof(Samples.Inside<>))]
    public void A_use_is_seen_however_it_is_written(string sample)
    {
        using ModuleDefinition tests = ModuleDefinition.ReadModule(typeof(Samples).Assembly.Location);
        TypeDefinition type = tests.GetTypes().Single(type => type.DeclaringType?.Name == nameof(Samples) && type.Name.Split('`')[0] == sample);

        Assert.Contains(type.NestedTypes.Prepend(type).SelectMany(TypeUses.Of), used => used.Name == nameof(Samples.Later));
    }

    private static void Check(Type any, string root, string[] areas)
    {
        using ModuleDefinition module = ModuleDefinition.ReadModule(any.Assembly.Location);
        TypeDefinition[] types = [.. module.GetTypes().Where(type => AreaOf(type, root) is not null)];

        Assert.All(types.Select(type => AreaOf(type, root)).Distinct(), area => Assert.Contains(area, areas));
        string[] breaches =
        [
            .. from type in types
               from used in TypeUses.Of(type)
               where used.Scope == module && Array.IndexOf(areas, AreaOf(used, root)) > Array.IndexOf(areas, AreaOf(type, root))
               select $"{type.FullName} uses {used.FullName}",
        ];
        Assert.True(breaches.Length == 0,
            $"Give the earlier area an interface or event that the later one fills in:\n{string.Join('\n', breaches.Distinct().Order())}");
    }

    /// <summary>The part of the namespace after the root. Types that the compiler makes are in the global namespace.</summary>
    private static string? AreaOf(TypeReference type, string root)
    {
        while (type.DeclaringType is { } outer)
            type = outer;
        if (type.Namespace == "Zarn.League")
            return _startsLeague.Contains(type.Name) ? Start : Served;
        return type.Namespace.StartsWith(root + '.', StringComparison.Ordinal) ? type.Namespace[(root.Length + 1)..].Split('.')[0] : null;
    }

    private static class Samples
    {
        internal sealed class Later
        {
            public static int Count() => 1;
        }

        internal sealed class Member
        {
            public Later? One { get; init; }
        }

        internal sealed class Argument
        {
            public static void Take(IEnumerable<Later[]> many) => _ = many;
        }

        internal sealed class StaticCall
        {
            public static int Ask() => Later.Count();
        }

        internal sealed class InsideLambda
        {
            public static Func<int> Ask() => static () => Later.Count();
        }

        internal sealed class Inside<T> where T : IEnumerable<Later>;
    }
}
