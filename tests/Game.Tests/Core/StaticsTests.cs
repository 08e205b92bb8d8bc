/*
 * Checks how long static state lives. The first two tests use the private classes at the end to
 * see which instance a singleton keeps and when it lets go of it. The last one goes over the
 * static fields of a second client's types, changes each and expects the reset to undo that.
 */
namespace Zarn.Game.Tests.Core;

public sealed class StaticsTests
{
    [Fact]
    public void A_reset_forgets_every_singleton()
    {
        // Clears what an earlier test may have left, so that the first Create makes the instance
        // compared below.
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
        // An inactive root doesn't become the instance when it is added. It does so on being
        // activated, provided the place is free, which is why first is destroyed before.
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
    public void A_reset_puts_every_static_field_back_to_how_it_began()
    {
        using ClientStage preferences = new();
        using SecondClient client = new();
        StaticField[] fields = [.. client.Types.SelectMany(StaticField.Of)];
        Assert.NotEmpty(fields);

        foreach (StaticField field in fields)
            field.Change();
        // A field that Change left alone would pass the final check even without a reset, so each
        // must differ from its beginning first.
        Assert.DoesNotContain(fields, static field => field.IsAsNew);
        client.Types.Single(static type => type.FullName == typeof(Statics).FullName).GetMethod(nameof(Statics.Reset))!.Invoke(null, null);

        string[] forgotten = [.. fields.Where(static field => !field.IsAsNew).Select(static field => $"{field}")];
        Assert.True(forgotten.Length == 0, $"Clear them by Statics.OnReset, in the static constructor of their type:\n{string.Join('\n', forgotten)}");
    }

    private sealed class Service : Singleton<Service>;

    private sealed class Screen : UISingleton<Screen>;
}
