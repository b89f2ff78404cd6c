/*
 * Checks that sequence clips undo what they did to the scene. Three tracks act on four objects
 * during the same second: the cup moves from the shelf to the hand, the hand is switched off, and
 * the label gets a text. The director is moved by hand, and after each move Seen reads all three
 * states at once, to be compared with those before or during the clips.
 */
using Brevant.Sequence;
using Quorix.Sequences;
using Quorix.Sequences.Example;
using Tests.Engine;

namespace Tests.Game.Story;

[Collection("engine")]
public sealed class SequenceBehaviourTests : IDisposable
{
    /// <summary>
    /// The engine must stay the first field: initializers run in the order of the text, and the
    /// scene objects after it need an engine.
    /// </summary>
    readonly BareEngine engine = new();
    readonly Director director = new SceneObject("Director").Add<Director>();
    readonly SceneObject hand = new("Hand"),
        shelf = new("Shelf"),
        cup = new("Cup"),
        label = new("Label");

    public SequenceBehaviourTests()
    {
        // In this mode time passes only through UpdateManually, so the tests know it exactly.
        director.UpdateMode = DirectorUpdateMode.Manual;
        var holder = new SceneObject("Things").Add<BindingHolder>();
        foreach (var thing in (SceneObject[])[hand, shelf, cup, label])
            holder.entries.Add(new BindingHolder.Entry { key = thing.Name, objs = [thing] });
        // Registered under the prefix that To gives its bindings, so that each finds its object by
        // name.
        director.BindingResolver.Set("", holder);
        // The shelf is the parent that has to come back when the clip ends.
        cup.SetParent(shelf, keepWorldPlace: false);
        engine.Step();
    }

    public void Dispose() => engine.Dispose();

    static Binding To(SceneObject thing) => new() { prefix = "", key = thing.Name };

    [Fact]
    public void What_a_clip_changes_is_as_before_when_it_ends_or_the_play_is_stopped()
    {
        var words = label.Add<Text>();
        var sequence = new Quorix.Sequences.Sequence
        {
            duration = 30,
            frameRate = 10,
            tracks =
            [
                Track(
                    new FollowTrackBehaviour { targetBinding = To(hand), parentBinding = To(shelf) },
                    new FollowClipBehaviour { childBinding = To(cup) }
                ),
                Track(
                    new ActivationTrackBehaviour { targetObjectBinding = To(hand) },
                    new ActivationClipBehaviour { isActive = false }
                ),
                Track(
                    new TextLabelTrackBehaviour { textBinding = To(label) },
                    new TextLabelClipBehaviour { m_Text = "コトリ" }
                ),
            ],
        };

        // Playing starts at 0, a second before the clips, so nothing may have changed yet.
        director.Play(sequence, PlayerMode.None);
        Assert.Equal((shelf, true, ""), Seen());
        director.UpdateManually(1.5f);
        Assert.Equal((hand, false, "コトリ"), Seen());
        // 1.5 + 1 = 2.5, past the end of the clips at 2.
        director.UpdateManually(1);
        Assert.Equal((shelf, true, ""), Seen());

        // Jumping back into the clips must apply them again, and stopping there must undo them
        // although their end was never reached.
        director.Time = 1.5f;
        Assert.Equal((hand, false, "コトリ"), Seen());
        director.Stop();
        Assert.Equal((shelf, true, ""), Seen());

        (SceneObject?, bool, string) Seen() => (cup.Parent, hand.ActiveSelf, words.Value);
    }

    /// <summary>One clip, from 1 to 2 seconds.</summary>
    static Track Track(TrackBehaviour track, ClipBehaviour clip) =>
        new()
        {
            behaviourTemplate = track,
            clips =
            [
                new Clip
                {
                    // At 10 frames a second, frames 10 and 20 are seconds 1 and 2.
                    startFrame = 10,
                    endFrame = 20,
                    behaviourTemplate = clip,
                },
            ],
        };
}
