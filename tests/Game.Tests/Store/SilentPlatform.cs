/*
 * Keeps the latest purchase answer as a closure until Speak delivers it, and lets later ones
 * through at once.
 */
using Zarn.Platform.Monetisation;

namespace Zarn.Game.Tests.Store;

/// <summary>Holds back a billing library's payments until the test releases them.</summary>
internal sealed class SilentPlatform(IMonetisationEvents listener) : SlowPlatform(listener)
{
    private Action? _unsaid;
    private bool _speaks;

    public bool IsAsked => _unsaid is not null;

    /// <summary>
    /// Call it only once IsAsked is true, because there is no answer to deliver before.
    /// </summary>
    public void Speak()
    {
        _speaks = true;
        _unsaid!();
    }

    public override void OnProductPurchasedListener(int code, string message, string purchases)
    {
        if (_speaks)
            base.OnProductPurchasedListener(code, message, purchases);
        else
            _unsaid = () => base.OnProductPurchasedListener(code, message, purchases);
    }

    /// <summary>
    /// Until Speak, a pending purchase is reported as an empty list, so it can't slip out this way.
    /// </summary>
    public override void OnPendingPurchasesListener(int code, string message, string purchases) =>
        base.OnPendingPurchasesListener(_speaks ? code : 0, message, _speaks ? purchases : "[]");
}
