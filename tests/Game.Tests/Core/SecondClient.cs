using System.Reflection;
using System.Runtime.Loader;
using Zarn.App;

namespace Zarn.Game.Tests.Core;

/// <summary>The client loaded once more beside the one that all tests share: its static fields are as new, and whatever is done to them harms nobody.</summary>
internal sealed class SecondClient() : AssemblyLoadContext(isCollectible: true), IDisposable
{
    private static readonly Assembly[] _parts = [typeof(Statics).Assembly, typeof(MainMenu).Assembly, typeof(GameManager).Assembly];

    public IEnumerable<Type> Types => _parts.SelectMany(part => LoadFromAssemblyPath(part.Location).GetTypes());

    public void Dispose() => Unload();

    /// <summary>Its parts find each other here, and share the engine and all else with the first.</summary>
    protected override Assembly? Load(AssemblyName name) =>
        _parts.FirstOrDefault(part => part.GetName().Name == name.Name) is { } part ? LoadFromAssemblyPath(part.Location) : null;
}
