using Mono.Cecil;
using Zarn.App;

namespace Zarn.Game.Tests.Architecture;

/// <summary>
/// Keeps the game's areas in their order: each may use those before it, so that it can be read and changed without those after it.
/// Reads the compiled types, so that no way of writing a use escapes it.
/// </summary>
public sealed class AreaOrderTests
{
    /// <summary>Start-up brings everything together: it knows all areas, and none knows it.</summary>
    private const string App = "App";

    private static readonly string[] _areas =
    [
        "Accounts", "SportsData", "Store", "Events", "EventScreens", "GameCenter", "Results", "Shop", "Clans", "Chat", "Community",
        "LiveOps", "Ftue", "Platform", "Profile", App,
    ];

    [Fact]
    public void An_area_uses_only_those_before_it()
    {
        using ModuleDefinition game = ModuleDefinition.ReadModule(typeof(GameManager).Assembly.Location);
        TypeDefinition[] types = [.. game.GetTypes().Where(type => AreaOf(type) is not null)];

        Assert.All(types.Select(AreaOf).Distinct(), area => Assert.Contains(area, _areas));
        string[] breaches =
        [
            .. from type in types
               from used in TypeUses.Of(type)
               where used.Scope == game && Array.IndexOf(_areas, AreaOf(used)) > Array.IndexOf(_areas, AreaOf(type))
               select $"{type.FullName} uses {used.FullName}",
        ];
        Assert.True(breaches.Length == 0,
            $"Give the earlier area an interface or event that the later one fills in:\n{string.Join('\n', breaches.Distinct().Order())}");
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

    /// <summary>The second word of the namespace: what the compiler makes stands in the global one.</summary>
    private static string? AreaOf(TypeReference type)
    {
        while (type.DeclaringType is { } outer)
            type = outer;
        return type.Namespace.Split('.') is ["Zarn", var area, ..] ? area : null;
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
