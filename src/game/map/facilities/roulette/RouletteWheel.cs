/*
 * Drives a modelled roulette wheel that is shown through the texture of its own camera. The
 * constructor looks up the animator, the ball's root and the light panels by fixed paths, so the
 * model's hierarchy has to match them. Spin is a coroutine that picks a random animation and turns
 * it towards the wanted slot, while the lights are switched separately and stay as they are until
 * PutOutLights.
 */
using System.Collections;
using Brevant;

/// <summary>The wheel's model. Its own camera draws it for the table's screen.</summary>
public class RouletteWheel
{
    const string WHEEL_ROOT_PATH = "RouletteBody",
        BALL_ANIM_ROOT_PATH = "RotateAnimRoot/RotatePanel/BallAnimRoot",
        LIGHT_PANEL_ROOT_PATH = "RotateAnimRoot/RotatePanel/LightPanels",
        ROULETTE_PATTERN_FORMAT = "StopPattern_{0}";
    const int ROULETTE_PATTERN_MAX = 12;

    const float BounceVolume = .6f,
        BouncePitch = 1.3f;

    readonly Animator m_RouletteAnim;
    readonly Transform m_BallRoot;

    /// <summary>One for each slot.</summary>
    readonly IReadOnlyList<SceneObject> m_LightPanelList;

    public RenderTexture Picture { get; }

    public RouletteWheel(SceneObject model)
    {
        var body = model.Find(WHEEL_ROOT_PATH)!;
        Picture = model.GetInChildren<Camera>(inactiveToo: true)!.Target!;
        m_RouletteAnim = body.Get<Animator>()!;
        m_BallRoot = body.Find(BALL_ANIM_ROOT_PATH)!.Transform;
        m_LightPanelList = body.Find(LIGHT_PANEL_ROOT_PATH)!.Children;
        body.Get<AnimEventReceiver>()!
            .SetTrigger(_ => SoundManager.I.PlaySe(SoundId.SE.MapMiniGameCasinoSelectChip, BounceVolume, BouncePitch));
    }

    public void Light(int slot) => m_LightPanelList[slot].ActiveSelf = true;

    public void PutOutLights()
    {
        foreach (var panel in m_LightPanelList)
            panel.ActiveSelf = false;
    }

    /// <summary>Ends when the ball lies in this slot.</summary>
    public IEnumerator Spin(int slot)
    {
        var pattern = Dice.Range(0, ROULETTE_PATTERN_MAX) + 1;
        // Turning the ball's root turns the whole animation, so one pattern can end in any slot.
        // With 36 panels, slot 9 gives 360 / 36 * 9 = 90 degrees.
        m_BallRoot.LocalAngles = new Vector3(0, 360f / m_LightPanelList.Count * slot, 0);
        // Patterns count from 1, so pattern 1 plays the first sound and pattern 3 the one two
        // places after it. The sound ids must therefore stay consecutive.
        SoundManager.I.PlaySe(SoundId.SE.MapMiniGameCasinoPattern1 + pattern - 1);
        m_RouletteAnim.SetInt("StopPattern", pattern);
        m_RouletteAnim.SetTrigger("Play");
        var state = string.Format(ROULETTE_PATTERN_FORMAT, pattern);
        // The state is checked as well as the time, because right after the trigger the animator
        // may still be in an earlier state that has already run to its end.
        yield return WaitFor.Until(() =>
            m_RouletteAnim.Current() is var current && current.Is(state) && current.NormalisedTime >= 1
        );
    }

    public void Reset() => m_RouletteAnim.SetTrigger("Reset");
}
