using Mono.Cecil;
using Zarn.App;
using Zarn.League;
using Zarn.Online;

namespace Zarn.Game.Tests.Architecture;

/// <summary>
/// Keeps the areas of client, kit, game and league in order: each may only use the areas before it, so that it can be read and changed without
/// those after it. The test reads the compiled types, so it finds every use, and the sources for constants, of which the compiler leaves no trace.
/// </summary>
public sealed class AreaOrderTests
{
    private static readonly string[] _client = ["Core", "Storage", "Versions", "Watchdog", "Connectivity", "Online", "RemoteAssets", "CrashReports"];

    /// <summary>First what screens are made of, then what they stand on, what lies over them, and what brings them together.</summary>
    private static readonly string[] _kit =
    [
        "Localisation", "UI", "Colors", "Sounds", "Words", "Marks", "Behaviours", "Numbers", "Buttons", "Football", "Foundation", "Goods", "Pennants",
        "Panels", "Tabs", "Overlays", "Fields", "Pictures", "Stadium", "Cards", "Avatars", "Notices", "SceneLoading", "Screens", "Lessons", "Packs",
        "Lineups", "Moments", "Posters", "Ads",
    ];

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
    public void An_area_of_the_client_uses_only_those_before_it() => Check(typeof(Statics), "Client", "Zarn", _client);

    [Fact]
    public void A_folder_of_the_kit_uses_only_those_before_it() => Check(typeof(MainMenu), "Kit", "Zarn", _kit);

    [Fact]
    public void An_area_of_the_game_uses_only_those_before_it() => Check(typeof(GameManager), "Game", "Zarn", _game);

    [Fact]
    public void An_area_of_the_league_uses_only_those_before_it() => Check(typeof(LeagueServer), "League", "Zarn.League", _league);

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
    public void Every_way_to_use_a_type_is_detected(string sample)
    {
        using ModuleDefinition tests = ModuleDefinition.ReadModule(typeof(Samples).Assembly.Location);
        TypeDefinition type = tests.GetTypes().Single(type => type.DeclaringType?.Name == nameof(Samples) && type.Name.Split('`')[0] == sample);

        Assert.Contains(type.NestedTypes.Prepend(type).SelectMany(TypeUses.Of), used => used.Name == nameof(Samples.Later));
    }

    [Theory]
    [InlineData("using Zarn.Later;", "Zarn.Later")]
    [InlineData("using static Zarn.Later.Sizes;", "Zarn.Later.Sizes")]
    [InlineData("using Wide = Zarn.Later.Sizes;", "Zarn.Later.Sizes")]
    [InlineData("int size = Sizes.Wide;", "Sizes.Wide")]
    [InlineData("int size = Later.Sizes.Wide + 1;", "Sizes.Wide")]
    public void Every_way_to_use_a_constant_is_detected_in_the_source(string line, string mentioned)
    {
        SourceFile file = new("Early.cs", line);

        Assert.Contains(mentioned, file.Usings.Concat(file.Members));
    }

    private static void Check(Type any, string project, string root, string[] areas)
    {
        using ModuleDefinition module = ModuleDefinition.ReadModule(any.Assembly.Location);
        TypeDefinition[] types = [.. module.GetTypes().Where(type => AreaOf(type, root) is not null)];
        ILookup<string, string?> constants = types.SelectMany(Constants).ToLookup(static constant => constant.Name, constant => AreaOf(constant.Of, root));

        Assert.All(types.Select(type => AreaOf(type, root)).Distinct(), area => Assert.Contains(area, areas));
        string[] breaches =
        [
            .. from type in types
               from used in TypeUses.Of(type)
               where used.Scope == module && IsLater(AreaOf(used, root), AreaOf(type, root))
               select $"{type.FullName} uses {used.FullName}",
            .. from file in SourceFile.In(project)
               let area = AreaOf(file.Namespace, file.Type, root)
               from used in file.Usings.Where(used => IsLater(AreaOf(used, "", root), area))
                   .Concat(file.Members.Where(member => constants.Contains(member) && constants[member].All(other => IsLater(other, area))))
               select $"{file.Name} uses {used}",
        ];
        Assert.True(breaches.Length == 0,
            $"Give the earlier area an interface or event that the later one fills in:\n{string.Join('\n', breaches.Distinct().Order())}");

        bool IsLater(string? used, string? user) => Array.IndexOf(areas, used) > Array.IndexOf(areas, user);
    }

    /// <summary>The constants that other types can read, and the names by which they do.</summary>
    private static IEnumerable<(string Name, TypeDefinition Of)> Constants(TypeDefinition type) =>
        from field in type.Fields
        where field is { IsLiteral: true, IsPrivate: false } && !type.IsNestedPrivate
        select ($"{type.Name.Split('`')[0]}.{field.Name}", type);

    /// <summary>The part of the namespace after the root. Types that the compiler makes are in the global namespace.</summary>
    private static string? AreaOf(TypeReference type, string root)
    {
        while (type.DeclaringType is { } outer)
            type = outer;
        return AreaOf(type.Namespace, type.Name, root);
    }

    /// <summary>The word of the namespace after the root, or after that of all the kit's rooms: what the compiler makes stands in the global one.</summary>
    private static string? AreaOf(string space, string type, string root)
    {
        if (space == "Zarn.League")
            return _startsLeague.Contains(type) ? Start : Served;
        if (!space.StartsWith(root + '.', StringComparison.Ordinal))
            return null;
        string[] words = space[(root.Length + 1)..].Split('.');
        return words is ["UI", var room, ..] ? room : words[0];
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
