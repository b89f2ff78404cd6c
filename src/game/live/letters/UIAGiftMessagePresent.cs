/*
 * Plays the opening of a present box over a letter. OnOpen announces the screen through the
 * dispatcher, sends UIARCaribrate a SetActive of false, loads the box, fills the card and starts
 * the animation, whose events trigger the sounds. OnClose sends SetActive with true again. The
 * back key does nothing and no code here pops the screen, so closing is up to the caller.
 */
using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>Shows the present of a letter coming out of a box while the letter plays. The letter closes this screen.</summary>
public class UIAGiftMessagePresent : AppStackableUI<UIAGiftMessagePresent.Param>, ILiveUI
{
    public const string AssetPath = "UI/UIAGiftMessagePresent";

    public enum Event
    {
        Open = 0,
    }

    public class Param(IDispatcher dispatcher, MessagePresentInfo presentInfo) : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher => dispatcher;
        public MessagePresentInfo PresentInfo => presentInfo;
    }

    const string BoxName = "heartbox",
        BoxAssetPath = "Message/Prefab/heartbox";

    Animator m_Animator;
    AnimEventReceiver m_AnimationReceiver;
    UIAGiftPresent m_Present;
    Transform m_BoxRoot;

    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(Param? param)
    {
        // Needs at least one present and shows only the first; an empty list throws here, before
        // anything is dispatched.
        var present = param!.PresentInfo.Presents[0];
        param.Dispatcher.Dispatch(Event.Open);
        param.Dispatcher.Dispatch(UIARCaribrate.ReceiveEvent.SetActive, false);
        var box = ResourceManager.I.Load<SceneObject>(BoxAssetPath).AddOwner(this).ManualHandling();
        yield return box.WaitForCompletion();
        // If the box can't be loaded it is left out, and the card, sounds and animation still go
        // on.
        if (box.Succeeded)
            box.Value.Copy(m_BoxRoot).Name = BoxName;
        m_Present.Initialize(present);
        // Set before Play, so that the first event of the animation already finds its handler.
        m_AnimationReceiver.SetTrigger(name => SoundManager.I.PlaySe(SoundOf(name, present.Rarity)));
        m_Animator.Play("Open");
    }

    protected override IEnumerator OnClose()
    {
        m_Param.Dispatcher.Dispatch(UIARCaribrate.ReceiveEvent.SetActive, true);
        yield break;
    }

    /// <summary>
    /// Any name but the two box moments gets the sound of the rarity: 3 or less gives Rare3, 4
    /// gives Rare4, 5 or more gives Rare5.
    /// </summary>
    static SoundId.SE SoundOf(string moment, int rarity) =>
        moment switch
        {
            "BoxOpenSe" => SoundId.SE.AsystemGachaBoxOpen,
            "BoxCloseSe" => SoundId.SE.AsystemGachaBoxDisappear,
            _ => rarity switch
            {
                < 4 => SoundId.SE.AsystemGachaRare3,
                4 => SoundId.SE.AsystemGachaRare4,
                _ => SoundId.SE.AsystemGachaRare5,
            },
        };
}

/// <summary>A screen that the live itself opens and closes.</summary>
public interface ILiveUI;
