/*
 * Plays a small written timeline against a hand-built scene and checks the scene at chosen
 * moments, then checks how a binding name is split. The names in the timeline lead through the
 * director's resolver to objects under one set, so the names in the text and in the scene must
 * agree. A signal halfway locks the director from its own callback, and the test unlocks it to
 * reach the end.
 */
using System.Text;
using Brevant.Sequence;
using Quorix.Sequences;
using Tests.Engine;

namespace Tests.Game.Story;

/// <summary>
/// Tests of one xUnit collection don't run at the same time, so no other test of "engine" runs
/// beside these.
/// </summary>
[Collection("engine")]
public sealed class TimelineTests : IDisposable
{
    /// <summary>
    /// The cup follows the hand from 1 to 2, the lamp is on from 2 to 3, and the signal comes at
    /// 1.5. The label's track lies under the lamp's, yet its clip runs from 1 to 2, while the lamp
    /// is still off.
    /// </summary>
    const string Written = """
        {
          "Duration": 3,
          "FrameRate": 10,
          "Tracks": [
            {
              "$type": "FollowTrack",
              "Name": "Bind,Set,root/Hand,0",
              "Clips": [{"Start": 1, "Length": 1, "Asset":
                {"$type": "FollowClip", "Name": "Bind,Set,root/Shelf/Cup,0", "m_Child": {"Name": "cup"}}}]
            },
            {
              "$type": "ActivationTrack",
              "Name": "Bind,Set,root/Lamp,0",
              "Clips": [{"Start": 2, "Length": 1, "Asset": {"$type": "ActivationClip"}}],
              "Children": [{
                "$type": "TextLabelTrack",
                "Name": "Bind,Set,root/Label,0",
                "Clips": [{"Start": 1, "Length": 1, "Asset": {"$type": "TextLabelClip", "m_Text": "[UserName]"}}]
              }]
            },
            {
              "$type": "SignalTrack",
              "Name": "Bind,Set,root/Ear,0",
              "Clips": [{"Start": 1.5, "Asset": {"$type": "SignalClip", "Signal": "pause"}}]
            }
          ]
        }
        """;

    /// <summary>
    /// Fields are set in the order they are written, so the engine exists before the objects below.
    /// xUnit makes a new instance for each case.
    /// </summary>
    readonly BareEngine engine = new();
    readonly SceneObject set = new("Set");
    readonly SequenceDirector director = new SceneObject("Director").Add<SequenceDirector>();
    readonly Timeline timeline = DataAsset.Parse<Timeline>("Written", Encoding.UTF8.GetBytes(Written));

    sealed class Names : TextLabelBehaviour.ILabelHandle
    {
        public Func<string, string>? OnReplace { get; set; } = text => text.Replace("[UserName]", "ひなた");
    }

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_timeline_finds_by_names_what_it_moves_stands_still_and_keeps_its_last_picture()
    {
        var (hand, shelf, lamp) = (
            new SceneObject("Hand", set),
            new SceneObject("Shelf", set),
            new SceneObject("Lamp", set)
        );
        var (cup, label) = (new SceneObject("Cup", shelf), new SceneObject("Label", set).Add<Text>());
        var ear = new SceneObject("Ear", set).Add<SignalReceiver>();
        var things = set.Add<BindingHolder>();
        things.Register();
        // "Set" is the second part of the written names, as in `Bind,Set,root/Hand,0`.
        director.BindingResolver.Set("Set", things);
        var held = new TimeLinePauseLocker(director);
        ear.Signalled += director.OnFireKey;
        List<string> keys = [];
        // The signal comes here by way of `ear.Signalled` and `OnFireKey`, so both must be joined
        // before `Play`.
        director.SetKeyEventCallback(key =>
        {
            keys.Add(key);
            held.GetLockable().Lock();
        });

        director.Play(timeline, new Names());
        // Not a step has been made, yet the lamp is off already, as its clip begins only at 2.
        Assert.Equal((shelf, false, ""), Seen());
        engine.Step(120);
        // It stands still at the signal, and is still played.
        Assert.Equal((hand, false, "ひなた"), Seen());
        // 1.5 seconds at 10 frames a second make frame 15.
        Assert.Equal((true, 15), (director.IsPlaying, director.CurrentFrame));
        Assert.Equal(["pause"], keys);

        held.GetLockable().Unlock();
        engine.Step(60);
        // From 1.5 these steps must end between 2 and 3: the cup is back on its shelf, and the
        // lamp is on.
        Assert.Equal((shelf, true, ""), Seen());
        engine.Step(60);
        Assert.Equal((false, 0, 0f), (director.IsPlaying, director.CurrentFrame, director.CurrentTime));
        // The end sets the time back to 0 but not the scene, or the lamp would be off as at the
        // start.
        Assert.True(lamp.ActiveSelf);

        (SceneObject?, bool, string) Seen() => (cup.Parent, lamp.ActiveSelf, label.Value);
    }

    /// <summary>
    /// A null prefix marks a name that must be turned down, such as one with an empty second part.
    /// </summary>
    [Theory]
    [InlineData("Bind,Set,root/Hand,2", "Set", "root/Hand", 2)]
    [InlineData("Bind,,root,0", null, null, 0)]
    [InlineData("Hand", null, null, 0)]
    public void A_name_says_what_is_bound(string name, string? prefix, string? key, int index)
    {
        var isBound = SequenceDirector.CheckBindTarget(name, out var binding);

        Assert.Equal(prefix is not null, isBound);
        if (isBound)
            Assert.Equal((prefix, key, index), (binding.prefix, binding.key, binding.index));
    }
}
