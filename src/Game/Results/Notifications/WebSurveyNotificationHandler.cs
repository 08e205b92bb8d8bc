using Material.Icons;
using Zarn.Online.Parameters;

namespace Zarn.Results.Notifications;

/// <summary>The notice about a survey on a web page.</summary>
/// <param name="switches">Say whether there is one.</param>
/// <param name="address">Returns its address for this player.</param>
public sealed class WebSurveyNotificationHandler(IFeatureSwitchesManager switches, Func<string> address) : NotificationHandlerBase(switches.On)
{
    public override IEnumerable<Notification> GetAssociatedNotifications()
    {
        if (switches.GetFeatureSwitch(FeatureSwitch.WebSurveyNotification))
            yield return new Notification("survey", Texts.Notification_SurveyType, Texts.Fenwold_SurveyNotification, static () => new NotificationIcon(MaterialIconKind.ChatQuestion))
            {
                DebugText = "WebSurveyNotification",
                LeadsTo = () => Browser.Open(address()),
                LeadsOut = true,
                RememberedAs = "HasWebSurveyBeenRead",
            };
    }
}
