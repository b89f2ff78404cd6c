using Brevant.Live;
using Quorix.SimpleEvent;
using Tests.Engine;

namespace Tests.Game.Live;

[Collection("engine")]
public sealed class WaitTests : IDisposable
{
    readonly BareEngine engine = new(BareEngine.BuiltIn);

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Who_comes_into_a_vote_reads_that_its_result_follows()
    {
        var place = new SceneObject("live", withBox: true);
        var dispatcher = new EventDispatcher<EventHandlerAttribute>();

        var creating = UILiveWait.CreateVoteUI(place.Transform, dispatcher);
        for (var i = 0; i < 100 && !creating.Completed; i++)
            engine.Step();
        dispatcher.Dispatch(UILiveWait.ReceiveEvent.SetActiveWait, true);

        var words = SceneObject.FindAll<Text>().Select(text => text.Value).ToArray();
        Assert.NotEmpty(words);
        Assert.All(words, text => Assert.Contains("投票", text));
    }
}
