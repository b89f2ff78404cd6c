/*
 * Plays the result of a vote, one answer after another. Play writes the player's own answer in its
 * colour, hides what an earlier run may have left, and starts ShowAnswers. This turns out a slice
 * with PlayGraphAnim, plays the row, and goes on to the next answer when the row is done. Slices,
 * bars and rows share the answer's index, so their arrays must be at least as long as the options.
 */
using System.Collections;
using Quorix.Pelloma.Media;

namespace Brevant.Live;

/// <summary>Shows the result of a vote as a pie chart and a list of answers.</summary>
public class UIVoteResult : Component
{
    public const string AssetPath = "UI/Vote/UIVoteResult";
    const string NothingSelected = "未選択",
        NothingColor = "FFFFFF",
        SelectedNameFormat = "<color=#{0}>{1}</color>";

    /// <summary>The colour of each answer, by its index.</summary>
    static readonly string[] SelectedColor = ["ff6f18", "02aa31", "3b89ff", "ed4df3"];

    Text m_SelectedText;

    // A slice, the line at its end, and a row for each answer.
    Image[] m_Graph;
    SceneObject[] m_Bar;
    UIVoteResultDetailItem[] m_DetailItem;

    /// <summary>`mine`: the player's own answer, or -1.</summary>
    public void Play(VoteQuestionTrackInfo info, int mine)
    {
        // An answer is an index into both the options and the colours, and must be below the
        // length of each.
        m_SelectedText.Value = string.Format(
            SelectedNameFormat,
            mine < 0 ? NothingColor : SelectedColor[mine],
            mine < 0 ? NothingSelected : info.Options[mine].Option
        );
        foreach (
            var hidden in m_Graph
                .Select(slice => slice.Object)
                .Concat(m_Bar)
                .Concat(m_DetailItem.Select(row => row.Object))
        )
            hidden.ActiveSelf = false;
        Run(ShowAnswers(info.Options));
    }

    IEnumerator ShowAnswers(VoteQuestionOption[] options)
    {
        var total = options.Sum(option => option.Result);
        var from = 0f;
        for (var i = 0; i < options.Length; i++)
        {
            // Without votes the share is 0, which avoids a division by 0. Votes of 3 and 1 give
            // 0.75 and 0.25.
            var share = total < 1 ? 0 : (float)options[i].Result / total;
            yield return PlayGraphAnim(m_Graph[i], m_Bar[i].Transform, from, share);
            yield return m_DetailItem[i].Play(options[i].Option, share * 100);
            from += share;
        }
    }

    static IWait PlayGraphAnim(Image slice, Transform bar, float from, float share)
    {
        // Turns the slice to where the last one ended: after 0.75 of the circle, by -270 degrees.
        // The fill then grows to its own share, and the bar moves along with its edge.
        slice.Transform.LocalAngles = new Vector3(0, 0, -from * 360);
        slice.Object.ActiveSelf = bar.Object.ActiveSelf = true;
        return Tween
            .Value(
                0,
                share,
                1,
                now =>
                {
                    slice.FillAmount = now;
                    bar.LocalAngles = new Vector3(0, 0, -(from + now) * 360);
                    if (share > 0)
                        SoundManager.I.PlaySe(SoundId.SE.LivePointMeter);
                },
                slice
            )
            .InRealTime();
    }
}
