/*
 * Builds the visible rod, puts it into the robot's right hand and opens the fishing screen with
 * it. Setup is run by StartFishing in each round and makes a rod just when m_FishingRod is null;
 * between catches the rod is merely hidden. DestroyFishingRod drops the reference, so the next
 * Setup builds a new one.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The rod in the robot's hand.</summary>
public partial class MapFishingManager
{
    IEnumerator Setup(UserConsumableItem rod)
    {
        if (m_FishingRod is null)
            yield return SetFishingRod(rod);
        ShowFishingRod(true);
        // The radar may be older than the controller, which needs its size to place the cursor.
        m_FishingController.SetRaderRadius(m_RaderRadius);
        // The tip is null when no rod could be made. The substate is pushed in the callback, once
        // there is a cursor.
        m_FishingController.CreateUI(rod, m_FishingRod?.GetAllInChildren<Transform>().FirstOrDefault(IsTip), cursor =>
        {
            m_Dispatcher.Dispatch(Event.HideOtherUI);
            m_Dispatcher.Dispatch(
                MapStateMain.ReceiveEvent.PushSubState,
                new MapStateMain.GoSubTransitionParam { SubTransition = MapStateMain.SubTransition.Fishing }
            );
            PlayAnim(PlayerAnimType.Idle);
        });

        static bool IsTip(Transform part) => part.Object.Name == "Tip";
    }

    /// <summary>Each rod has its own colours.</summary>
    IEnumerator SetFishingRod(UserConsumableItem rod)
    {
        if (m_Map.Resource.Fishing.FishingRod is not { } template)
            yield break;
        var load = ResourceManager.I.Load<Material>($"Map/Fishing/Materials/{rod.ConsumableItemId}");
        // Not each rod needs a material. If the load fails, the copy keeps the one of the
        // template.
        load.IgnoreError();
        var paint = load.ToFuture();
        yield return WaitFor.Until(() => paint.Completed);
        m_FishingRod = template.Copy(Object);
        m_FishingRod
            .GetInChildren<AnimEventReceiver>()!
            .SetTrigger(name =>
            {
                if (name == CATCH_FISH_TRIGGER_NAME)
                    CatchFish();
                else if (name == THROW_TRIGGER_NAME)
                    LetGo();
            });
        if (paint.Succeeded)
            foreach (var part in m_FishingRod.GetAllInChildren<MeshRenderer>().Where(part => part.Object.Name == "Rod"))
                part.Material = paint.Value;
        m_Dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.SetAttachment,
            new RoboController.AttachmentParam(RoboController.PartsLocatorType.RightHand, m_FishingRod)
        );
    }

    [EventHandler(ReceiveEvent.ShowFishingRod)]
    void ShowFishingRod(bool isShow) =>
        m_Dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.ActivateAttachment,
            new RoboController.ActivateAttachmentParam(RoboController.PartsLocatorType.RightHand, isShow)
        );

    void DestroyFishingRod()
    {
        // Lets BackFishing be called when the rod has already been broken.
        if (m_FishingRod is null)
            return;
        m_FishingRod = null;
        m_Dispatcher.Dispatch(
            MapPlayerManager.ReceiveEvent.DestroyAttachment,
            RoboController.PartsLocatorType.RightHand
        );
    }
}
