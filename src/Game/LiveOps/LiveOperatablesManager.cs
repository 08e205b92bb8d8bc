using System.Text.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;

namespace Zarn.LiveOps;

/// <summary>Popups from the back office. So far it asks for them and shows none.</summary>
internal sealed class LiveOperatablesManager(OnlineSDK online, IFeatureSwitchesManager switches) : IOnlineManager
{
    private static readonly OnlineCall _fetch = new(FeatureCode.Fenwold, FenwoldCode.FetchPopups, LogCategory.FenwoldPopup);

    public async Task StartGameplay()
    {
        if (switches.GetFeatureSwitch(FeatureSwitch.FenwoldPopup))
            await online.Send<JsonElement>(ZarnHttpRequest.Get($"{online.Urls.BackOffice}/popup/me?language={LocalizationDB.ActiveLocaleCode}&limit=20"), _fetch);
    }
}
