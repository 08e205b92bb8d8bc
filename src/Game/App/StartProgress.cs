using System.Numerics;
using Zarn.App.Boot;
using Zarn.Online;

namespace Zarn.App;

/// <summary>How much of the way from the logo to the main menu is done, from 0 to 1.</summary>
internal static class StartProgress
{
    private const float ShareOfBoot = 0.6f;

    /// <summary>What comes before the player is asked for his word takes a moment, and lights nothing yet.</summary>
    private static readonly EBootState[] _before = [EBootState.Start, EBootState.CheckInternet, EBootState.DevelopperMenu, EBootState.Initialize, EBootState.LegalAgreement];

    private static readonly EBootState[] _boot = [EBootState.Attribution, EBootState.Login, EBootState.OnlineReadiness, EBootState.End];

    /// <summary>Nothing more is loaded once the way has ended elsewhere.</summary>
    public static float Of(EBootState step) =>
        _before.Contains(step) ? 0 : Array.IndexOf(_boot, step) is >= 0 and int done ? ShareOfBoot * (done + 1) / _boot.Length : 1;

    public static float Of(OnlineRequiredConfig settled) =>
        ShareOfBoot + (1 - ShareOfBoot) * BitOperations.PopCount((uint)settled) / BitOperations.PopCount((uint)OnlineRequiredConfig.All);
}
