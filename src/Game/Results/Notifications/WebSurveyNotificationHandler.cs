using Material.Icons;
using Zarn.Online.Parameters;

namespace Zarn.Results.Notifications;

/// <summary>Questions to the players, on a page of the web.</summary>
/// <param name="switches">Whether there are any.</param>
/// <param name="address">Where they are for this player.</param>
public sealed class WebSurveyNotificationHandler(IFeatureSwitchesManager switches, Func<string> address) : NotificationHandlerBase(switches.On)
{
    public override IEnumerable<Notification> GetAssociatedNotifications()
    {
        if (switches.GetFeatureSwitch(FeatureSwitch.WebSurveyNotification))
            yield return new Notification("survey", Texts.Notification_SurveyType, Texts.Fenwold_SurveyNotification, static () => new NotificationIcon(MaterialIconKind.ChatQuestion))
            {
                LeadsTo = () => Browser.Open(address()),
                RememberedAs = "HasWebSurveyBeenRead",
            };
    }
}
