/*
 * Checks the help topic about the coach booster, the rolling credits and the settings menu through
 * a simulated Player. Each test shows an element, presses texts or lets time pass with Wait, and
 * then reads what is visible or how far a list has scrolled. xUnit creates the class anew for each
 * case, so the Player is not shared between them.
 */
using Zarn.Events.Configuration;
using Zarn.Profile;
using Zarn.Profile.Credits;
using Zarn.Profile.Help;
using Zarn.Profile.Settings;
using Zarn.UI.Tabs;

namespace Zarn.Game.Tests.UI;

public sealed class HelpTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(90, 0.257f, "1 min", "+25%")]
    [InlineData(600, 0.29f, "10 min", "+29%")]
    [InlineData(0, 0, null, null)]
    public void The_help_explains_the_coach_once_the_league_has_told_its_numbers(int duration, float value, string? minutes, string? bonus)
    {
        // 90 seconds must read "1 min" and 0.257 "+25%", so both are cut off, not rounded. 0.29f
        // lies slightly below 0.29, yet must not drop to 28. Null texts mean the topic has to be
        // absent.
        KnowledgeCenterTopic play = KnowledgeTopics.Make(new CoachBoosterConfig { Duration = duration, Value = value }).Single(static topic => topic.Category == KnowledgeCenterCategory.LivePlay);
        _player.Show(new KnowledgeCenterSectionUI(play));
        Assert.Equal(minutes is not null, _player.Sees(Texts.Knowledge_CoachBooster));
        if (minutes is null)
            return;
        _player.Press(Texts.Knowledge_CoachBooster);
        Assert.True(_player.Sees(TextData.Literal(minutes)) && _player.Sees(TextData.Literal(bonus!)));

        // Only one topic can be open.
        _player.Press(Texts.Knowledge_Points);
        _player.Wait(1);
        Assert.False(_player.Sees(TextData.Literal(minutes)));
    }

    [Fact]
    public void The_credits_rise_until_they_end_or_are_held()
    {
        ScrollView roll = _player.Show(new CreditsScreen()).Find<ScrollView>()!;
        float begin = roll.Offset.Y;
        _player.Wait(2);
        // Two seconds move the roll by about 100 units, so it runs at some 50 a second.
        Assert.InRange(roll.Offset.Y - begin, 90, 110);
        _player.Wait(60);
        Assert.Equal(roll.Range.Y, roll.Offset.Y, 1f);

        roll = _player.Show(new CreditsScreen()).Find<ScrollView>()!;
        _player.Wait(2);
        _player.Swipe(new(540, 1000), new(540, 1100));
        _player.Wait(2);
        // Read two seconds after the swipe, then compared with a later reading, so a roll that
        // starts again would be noticed.
        float held = roll.Offset.Y;
        _player.Wait(2);
        Assert.Equal(held, roll.Offset.Y);
    }

    [Fact]
    public void The_settings_open_where_they_were_left()
    {
        SettingsServices services = ProfileExamples.MakeSettings();
        SettingsMenuUI first = _player.Show(new SettingsMenuUI(services));
        _player.Press(Texts.Settings_Legal);
        first.Destroy();
        // Both menus get the same services object, which carries the chosen tab (index 2) from one
        // to the other.
        Assert.Equal(2, _player.Show(new SettingsMenuUI(services)).Find<SegmentedTabs>()!.Current);
        Assert.True(_player.Sees(Texts.Legal_PrivacyPolicy));
    }
}
