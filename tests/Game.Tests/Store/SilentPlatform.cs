using System.Reflection;
using Zarn.Platform.Monetisation;

namespace Zarn.Game.Tests.Store;

/// <summary>A billing library that knows of no payment until it speaks.</summary>
public class SilentPlatform : DispatchProxy
{
    private IMonetisationEvents _listener = null!;
    private Action? _unsaid;
    private bool _speaks;

    public bool IsAsked => _unsaid is not null;

    internal static IMonetisationEvents Before(IMonetisationEvents listener, out SilentPlatform platform)
    {
        IMonetisationEvents answers = Create<IMonetisationEvents, SilentPlatform>();
        platform = (SilentPlatform)(object)answers;
        platform._listener = listener;
        return answers;
    }

    public void Speak()
    {
        _speaks = true;
        _unsaid!();
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        if (!_speaks && targetMethod!.Name == nameof(IMonetisationEvents.OnProductPurchasedListener))
            _unsaid = () => targetMethod.Invoke(_listener, args);
        else
            targetMethod!.Invoke(_listener, !_speaks && targetMethod.Name == nameof(IMonetisationEvents.OnPendingPurchasesListener) ? [0, "", "[]"] : args);
        return null;
    }
}
