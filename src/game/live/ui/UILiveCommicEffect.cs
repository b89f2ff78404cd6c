using System.Collections;
using Quorix;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>Implemented by games that begin with a comic. Each step of the comic has a sound.</summary>
public interface IComicService
{
    SoundId.SE[] ComicSe { get; }
    void OnPlayComic();
}

/// <summary>A comic over the whole screen. It goes on by itself every few seconds, or when it is tapped.</summary>
public class UILiveCommicEffect : AppStackableUI<UILiveCommicEffect.Param>
{
    public const string AssetPath = "UI/UILiveCommicEffect";
    const string Path = "Live/Common/ComicEffect/{0}",
        TriggerName = "next_{0:D2}";

    Transform m_effectRoot;
    Button m_button;
    Text? m_reminingText;

    Animator? m_animator;
    int m_reminingStep;

    public class Param : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;
        public required string AssetName;

        /// <summary>Completes when the comic is over or was closed.</summary>
        public Future<bool>? OnEndFuture;
        public int StepCount;

        /// <summary>Seconds a step.</summary>
        public float Interval;
        public SoundId.SE[]? ProcessSe;
    }

    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(Param? param)
    {
        m_reminingStep = m_Param.StepCount;
        m_button.Clicked += TryProcess;
        m_button.Interactable = false;
        var loading = ResourceManager
            .I.Load<SceneObject>(string.Format(Path, m_Param.AssetName), m_Param.AssetName)
            .AddOwner(this)
            .ToFuture();
        yield return WaitFor.Until(() => loading.Completed || m_Param.OnEndFuture is { Completed: true });
        if (loading.Succeeded)
            loading.Value.Copy(m_effectRoot).TryGet(out m_animator);
    }

    /// <summary>Plays a comic of which `elapsed` seconds are over already.</summary>
    public IEnumerator Play(long elapsed)
    {
        float interval = m_Param.Interval,
            length = interval * m_Param.StepCount,
            time = elapsed;
        m_reminingStep = m_Param.StepCount - (int)(time / interval);
        TryProcess();
        m_button.Interactable = true;
        while (time < length)
        {
            if (m_reminingText.Exists())
                m_reminingText.Value = $"{(int)(length - time)}";
            yield return null;
            var step = (int)(time / interval);
            time += Clock.Delta;
            if ((int)(time / interval) != step)
                TryProcess();
        }
    }

    void TryProcess()
    {
        if (m_reminingStep <= 0 || m_animator is null)
            return;
        var step = m_Param.StepCount - m_reminingStep;
        if (m_Param.ProcessSe is { } sounds && step < sounds.Length && sounds[step] != SoundId.SE.None)
            SoundManager.I.PlaySe(sounds[step]);
        m_animator.SetTrigger(string.Format(TriggerName, m_reminingStep));
        m_reminingStep--;
    }
}
