using System.Reflection;
using Zarn.App;
using Zarn.Connectivity;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Online;
using Zarn.SceneLoading;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Who listens to what outlives a player. Whoever isn't taken off there when the player leaves stays for ever.</summary>
internal static class Subscriptions
{
    /// <summary>Each event with its number of listeners.</summary>
    public static Dictionary<string, int> Count()
    {
        Dictionary<string, int> listeners = [];
        object[] lasting = [Stage.Current, Stage.Current.Input, OnlineSDK.Instance, SystemUniverse.Instance.ConnectivityManager.Connection,
            SystemUniverse.Instance.AssetDownload, GameManager.Instance!, SceneViewerManager.Instance];
        foreach (object service in lasting)
            Add(service.GetType(), service);
        foreach (Type type in typeof(Statics).Assembly.GetTypes().Concat(typeof(Stage).Assembly.GetTypes()).Where(type => !type.ContainsGenericParameters))
            Add(type, null);
        return listeners;

        void Add(Type type, object? service)
        {
            BindingFlags where = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly | (service is null ? BindingFlags.Static : BindingFlags.Instance);
            foreach (EventInfo occasion in type.GetEvents(where))
            {
                if (type.GetField(occasion.Name, where)?.GetValue(service) is Delegate heard)
                    listeners[$"{type.Name}.{occasion.Name}"] = heard.GetInvocationList().Length;
            }
        }
    }
}
