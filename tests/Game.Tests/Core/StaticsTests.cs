using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Zarn.App;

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

    /// <summary>Otherwise data of one playthrough would stay for the next, and tests would fail far away from the cause.</summary>
    [Fact]
    public void Every_type_with_changing_static_fields_tells_how_to_clear_them()
    {
        Type[] keepers = [.. new[] { typeof(Statics), typeof(MainMenu), typeof(GameManager) }.SelectMany(static type => type.Assembly.GetTypes()).Where(KeepsStaticState)];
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
        && !IsFilledOnce(type)
        && type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Any(Changes);

    private static bool Changes(FieldInfo field)
    {
        // The compiler makes fields for lambdas. Those for the values of properties count.
        bool isLambda = field.Name.Contains("__", StringComparison.Ordinal) && !field.Name.EndsWith("BackingField", StringComparison.Ordinal);
        bool isScratchPaper = field.IsDefined(typeof(ThreadStaticAttribute));
        return !field.IsLiteral && !isLambda && !isScratchPaper && (!field.IsInitOnly || CanGrow(field.FieldType));
    }

    /// <summary>Whether a collection can grow. Arrays and frozen collections can't, and weak tables forget their entries by themselves.</summary>
    private static bool CanGrow(Type type) =>
        !type.IsArray && typeof(IEnumerable).IsAssignableFrom(type) && type.Name != typeof(ConditionalWeakTable<,>).Name
        && type.GetMethods().Any(static method => method.Name is "Add" or "TryAdd" or "Enqueue" or "Push");

    /// <summary>Types whose lists are filled once and never cleared: the colours, and the callbacks that clear all other static fields.</summary>
    private static bool IsFilledOnce(Type type) => type == typeof(Palette) || type == typeof(Statics);

    private static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    private sealed class Service : Singleton<Service>;

    private sealed class Screen : UISingleton<Screen>;
}
