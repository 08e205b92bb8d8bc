using System.Reflection;
using System.Runtime.CompilerServices;

namespace Zarn.Game.Tests.Core;

public sealed class StaticsTests
{
    [Fact]
    public void A_reset_forgets_every_singleton()
    {
        Statics.Reset();
        Service.Create();
        Service first = Service.Instance;
        Service.Create();
        Assert.Same(first, Service.Instance);

        Statics.Reset();

        Assert.False(Service.Exists);
        Assert.Throws<InvalidOperationException>(() => Service.Instance);
        Service.Create();
        Assert.NotSame(first, Service.Instance);
    }

    [Fact]
    public void A_second_root_of_a_scene_destroys_itself()
    {
        using ClientStage client = new();
        Screen hidden = new() { Active = false };
        Screen first = new();
        Screen second = new();
        client.Stage.Root.Children.Add(hidden);
        Assert.Null(Screen.Instance);

        client.Stage.Root.Children.Add(first);
        client.Stage.Root.Children.Add(second);
        Assert.Same(first, Screen.Instance);
        Assert.False(second.Exists);

        first.Destroy();
        Assert.Null(Screen.Instance);
        hidden.Active = true;
        Assert.Same(hidden, Screen.Instance);
    }

    /// <summary>Otherwise one playthrough leaks into the next, and tests fail far away from the cause.</summary>
    [Fact]
    public void Every_type_with_changing_static_fields_tells_how_to_clear_them()
    {
        Type[] keepers = [.. typeof(Statics).Assembly.GetTypes().Where(KeepsStaticState)];
        foreach (Type type in keepers.Where(type => !type.ContainsGenericParameters))
            RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        RuntimeHelpers.RunClassConstructor(typeof(Singleton<Service>).TypeHandle);
        RuntimeHelpers.RunClassConstructor(typeof(UISingleton<Screen>).TypeHandle);

        IEnumerable<string> silent = keepers.Where(type => !Statics.Registered.Contains(Outermost(type))).Select(type => type.FullName!);

        Assert.True(!silent.Any(), $"Call Statics.OnReset in the static constructor of: {string.Join(", ", silent)}");
    }

    private static bool KeepsStaticState(Type type) =>
        Outermost(type).GetCustomAttribute<CompilerGeneratedAttribute>() is null
        && type.GetCustomAttribute<CompilerGeneratedAttribute>() is null
        && type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            .Any(field => !field.IsInitOnly && !field.IsLiteral && !field.Name.Contains("__", StringComparison.Ordinal));

    private static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    private sealed class Service : Singleton<Service>;

    private sealed class Screen : UISingleton<Screen>;
}
