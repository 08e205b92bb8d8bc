using Zarn.UI.Football;
using Zarn.UI.Overlays;
using Zarn.UI.Stadium;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>A banner for rewards that don't belong to an event. They are claimed automatically a second after it has appeared.</summary>
public sealed class RewardsOnlyClaimNotification : Page
{
    private static readonly TimeSpan _beforeClaim = TimeSpan.FromSeconds(1);

    private readonly RoofStage _stage;

    /// <param name="claim">The action of its button.</param>
    public RewardsOnlyClaimNotification(Action claim)
    {
        _stage = new RoofStage(new RoofBanner(null, $"{Texts.Claim_WellPlayed}", "", ""));
        bool isClaimed = false;
        ClaimButton = new Button(Texts.Button_Claim, ButtonKind.Primary, ButtonSize.Main)
        {
            Press = () =>
            {
                if (!isClaimed)
                    claim();
                isClaimed = true;
            },
        };
        Children = [new NightLook { Children = [_stage, new FootButtons(ClaimButton)] }];
    }

    public Button ClaimButton { get; }

    public override bool IsScene => true;

    protected override void OnStarted()
    {
        base.OnStarted();
        _stage.Open(static () => { });
        After(_beforeClaim, () => ClaimButton.Press?.Invoke());
    }
}

/// <summary>The name of a week above a button.</summary>
public sealed class RewardNotification : Column
{
    private readonly LocalizedText _weekName = new(TextStyle.Title);

    public RewardNotification(Button button)
    {
        Button = button;
        Gap = 24;
        Children = [_weekName, button];
    }

    public Button Button { get; }

    public void SetNotificationTexts(TextData weekName) => _weekName.TextData = weekName;
}
