/*
 * Offers the gallery one picture of the login, kept open because it would otherwise destroy itself
 * on starting.
 */
using Zarn.Gallery;
using Zarn.RemoteAssets;

namespace Zarn.DevTools.Login;

/// <summary>Pictures of the developers' login.</summary>
internal sealed class DevelopperLoginPictures : IPictures
{
    public IEnumerable<Picture> All => [new("devtools-login", static () => new DevelopperLogin(new AssetConfig(), staysOpen: true))];
}
