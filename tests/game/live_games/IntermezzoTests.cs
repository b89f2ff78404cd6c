using Brevant;
using Brevant.Live;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Tests.Game.LiveGames;

/// <summary>What lives show between songs and games.</summary>
[Collection("engine")]
public sealed class IntermezzoTests : IDisposable
{
    readonly Player player = new(part: 8) { WaitingFrame = 1f / 20 };

    /// <summary>The film must be as far as the live is. He hasn't joined in enough to hear the secrets.</summary>
    [Fact]
    public void A_film_an_alarm_and_secrets_that_are_not_for_everybody()
    {
        Recording.Watch(player, "FilmOneDay alarm secret");
        player.WaitFor(() => Film is { IsPlaying: true } && !TransitionManager.I.IsTransitioning, "the film");
        player.Step(60 * 4);
        var begin = PellomaCommBase.I.GetTrackInfos().OfType<MovieTrackInfo>().Single().Tick;
        Assert.Equal((PellomaCommBase.I.Timeline.Tick - begin) / 1000f, Film!.Time, 1.5f);
        Assert.True(Film.Object.Find("m_videoRoot")!.Active);
        player.TapNamed("volume");
        Assert.True(Film.Sound!.Muted);
        player.WaitFor(() => Film is null, "the end of the film");

        player.AssertReads<UILiveEmergency>("きんきゅう！");

        player.AssertReads<UIUnauthorizedLiveDialog>("100pt", "ないしょ話");
        player.AssertNoErrors();
    }

    static VideoPlayer? Film => SceneObject.FindAny<UILiveMovie>()?.Object.Get<VideoPlayer>();

    public void Dispose() => player.Dispose();
}
