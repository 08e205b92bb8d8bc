using System.Reflection;
using Zarn.App;
using Zarn.Online;
using Zarn.SceneLoading;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>
/// Counts the listeners of managers and other objects that outlive a screen. A listener that isn't removed when the player signs out stays in
/// memory for good.
/// </summary>
internal static class Subscriptions
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>All events and live values that have listeners, with the number of these.</summary>
    public static SortedDictionary<string, int> Count()
    {
        SortedDictionary<string, int> listeners = [];
        object[] lasting = [Stage.Current, Stage.Current.Input, OnlineSDK.Instance, SystemUniverse.Instance.ConnectivityManager.Connection,
            SystemUniverse.Instance.AssetDownload, GameManager.Instance!, SceneViewerManager.Instance, .. OnlineSDK.Instance.Managers];
        foreach (object service in lasting)
            Add(service.GetType(), service);
        IEnumerable<Type> types = new[] { typeof(Stage), typeof(Statics), typeof(MainMenu), typeof(GameManager) }.SelectMany(type => type.Assembly.GetTypes());
        foreach (Type type in types.Where(type => !type.ContainsGenericParameters))
            Add(type, null);
        return listeners;

        void Add(Type type, object? service)
        {
            BindingFlags where = Own | (service is null ? BindingFlags.Static : BindingFlags.Instance);
            foreach (FieldInfo field in type.GetFields(where).Where(field => !field.IsLiteral))
            {
                bool isEvent = type.GetEvent(field.Name, where) is not null;
                bool isLive = field.FieldType is { IsGenericType: true } live && live.GetGenericTypeDefinition() == typeof(Live<>);
                if (!isEvent && !isLive)
                    continue;
                object? value = field.GetValue(service);
                if (isLive)
                    value = field.FieldType.GetField(nameof(ILive<>.Changed), Own | BindingFlags.Instance)!.GetValue(value);
                if (value is Delegate heard)
                    listeners[$"{type.Name}.{field.Name}"] = heard.GetInvocationList().Length;
            }
        }
    }

    /// <summary>
    /// Fails if listeners of earlier players are left. The number also depends on the present events, but leaked listeners at least double
    /// it.
    /// </summary>
    public static void AssertNobodyStayed(SortedDictionary<string, int> before) =>
        Assert.DoesNotContain(Count(), now => now.Value > before.GetValueOrDefault(now.Key) * 3 / 2);

}
