using System.Numerics;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.UI;

/// <summary>The places of toasts. They must not cover buttons, texts or a live game.</summary>
public sealed class ToastPlaceTests : IDisposable
{
    private readonly Player _player = new();
    private readonly Toast _question = new Toast(TextData.Literal("Question")) { Stays = true, Press = static () => { } }.AddAction(Texts.Popup_Ok);
    private readonly Toast _news = new(TextData.Literal("News")) { Stays = true };

    public ToastPlaceTests() => _player.Show(new Element { Place = Place.Fill() });

    private static bool IsHeld => OverlayHost.Current.Toasts.HoldsQuestions.Value;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_question_waits_until_the_player_has_left_the_game_and_news_stand_above_its_buttons()
    {
        GamePage game = Open(new GamePage());
        _question.Show();
        _news.Show();
        _player.Wait(0.5);
        Assert.True(IsHeld && !_question.ActiveInTree);
        Assert.Equal(game.Foot.CanvasArea.Top - 24, _news.CanvasArea.Bottom, 0.5f);
        // A page that is opened from the game hides questions too.
        Open(new OtherPage()).Close();
        _player.Wait(0.5);
        Assert.False(_question.ActiveInTree);

        game.Close();
        _player.Wait(1);
        Assert.True(!IsHeld && _question.ActiveInTree);
        Assert.True(_news.CanvasArea.Bottom <= _question.CanvasArea.Top - 16);

        // The rows of a sheet must not be covered either.
        Sheet sheet = new(Texts.Notifications_Title, new Element { Height = 400 });
        sheet.Open();
        _player.Wait(1);
        Assert.False(_question.ActiveInTree);
        sheet.Close();
        _player.Wait(1);
        Assert.True(_question.ActiveInTree);
    }

    [Fact]
    public void In_a_wide_window_questions_stand_beside_the_game()
    {
        _player.Resize(1920, 1080);
        GamePage game = Open(new GamePage());
        _question.Show();
        _news.Show();
        _player.Wait(0.5);
        float middle = _player.Stage.Canvas.X / 2;
        Assert.True(_question.CanvasArea.Right < middle && _news.CanvasArea.Left > middle);

        // A page opens beside the game, which moves to the left.
        game.Foot.Find<Button>()!.Press!();
        _player.Wait(1);
        Assert.True(game.CanvasArea.Right < middle && _question.CanvasArea.Left > middle);

        // A scene fills the whole window, so there is no place for questions.
        ScenePage scene = Open(new ScenePage());
        Assert.False(_question.ActiveInTree);
        scene.Close();
        _player.Wait(1);
        Assert.True(_question.ActiveInTree);

        _player.Resize(540, 960);
        _player.Wait(0.5);
        Assert.False(_question.ActiveInTree);
    }

    /// <summary>A reminder would lie over the rewards for seconds, while a question comes back afterwards.</summary>
    [Fact]
    public void A_scene_takes_passing_toasts_that_lead_elsewhere_away()
    {
        Toast reminder = new(TextData.Literal("Kick-off")) { Press = static () => { } }, sent = new(TextData.Literal("On its way"));
        _question.Show();
        reminder.Show();
        sent.Show();
        _player.Wait(0.5);
        ScenePage scene = Open(new ScenePage());
        Assert.Equal((false, false, true), (reminder.Exists, _question.ActiveInTree, sent.ActiveInTree));
        scene.Close();
        _player.Wait(1);
        Assert.True(_question.ActiveInTree);
    }

    /// <summary>Otherwise a captain would let somebody in whose name he hasn't read.</summary>
    [Fact]
    public void A_press_answers_the_question_that_it_was_meant_for()
    {
        List<string> answered = [];
        Ask("Ann");
        Ask("Ben");
        Ask("Cleo");
        _player.Wait(1);
        Vector2 yes = OverlayHost.Current.FindAll<Button>().Last().CanvasArea.Centre;

        // The next one comes in its place, below the second press of a double press.
        _player.Press(yes, then: 0.1);
        _player.Press(yes);
        Assert.Equal(["Cleo"], answered);

        // So does one that arrives at the same moment as the press, also when a message goes just then.
        Toast told = new(TextData.Literal("Told"));
        told.Show();
        Ask("Dan");
        told.Close();
        _player.Wait(0.1);
        _player.Press(yes, then: 1);
        Assert.Equal(["Cleo"], answered);
        _player.Press(yes);
        Assert.Equal(["Cleo", "Dan"], answered);

        // News without buttons are closed by a press anywhere on them, also one at a time.
        Toast[] news = [_news, new(TextData.Literal("Newer")) { Stays = true }, new(TextData.Literal("Latest")) { Stays = true }];
        foreach (Toast one in news)
        {
            one.Show();
            _player.Wait(1);
        }
        Vector2 cross = news[2].CanvasArea.Centre;
        _player.Press(cross, then: 0.1);
        _player.Press(cross);
        Assert.Equal([true, true, false], news.Select(static one => one.Exists));

        void Ask(string who) => new Toast(TextData.Literal(who)) { Stays = true }.AddAction(Texts.Popup_Ok, () => answered.Add(who)).Show();
    }

    private TPage Open<TPage>(TPage page) where TPage : Page
    {
        Background.Observe(Pages.Open(page));
        _player.Wait(0.5);
        return page;
    }

    private sealed class GamePage : Page
    {
        public GamePage()
        {
            Button next = new(Texts.Popup_Yes) { Press = () => Background.Observe(Pages.Open(new OtherPage(), after: this)) };
            Foot = new FootButtons(next) { Hint = Texts.Registration_Saved };
            Children = [Foot];
        }

        public FootButtons Foot { get; }

        public override Disturbance Allows => Disturbance.Toast;
    }

    private sealed class OtherPage : Page;

    private sealed class ScenePage : Page
    {
        public override bool IsScene => true;
    }
}
