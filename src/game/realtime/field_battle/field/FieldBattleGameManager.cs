/*
 * Looks through the instrument tracks twice a second for objects with an extension text.
 * `CheckAndCreate` gives each new one a controller and returns null for those that have one, so
 * the service hears of an object once.
 */
using Brevant.Live.Service.FieldBattle;
using Quorix;

namespace Brevant.Live.Service;

/// <summary>Sets up the battle's objects on the live's stage, as their `PrefabExtendText` says.</summary>
public sealed class FieldBattleGameManager : Singleton<FieldBattleGameManager>
{
    const float Interval = 0.5f;

    public Transform World3D;
    float m_Rest;

    protected override void OnFrame()
    {
        // The rest starts at 0, so the first frame already searches.
        if ((m_Rest -= Clock.Delta) > 0)
            return;
        m_Rest = Interval;
        // The children are copied to an array, so that changes made during setup can't disturb the
        // loop.
        foreach (var track in Object.Parent!.Parent!.GetAllInChildren<InstrumentTrack>())
        foreach (var thing in track.Object.Children.ToArray())
            if (ResourceExtendController.CheckAndCreate(thing) is not null)
                Object
                    .GetInParents<FieldBattleService>()
                    ?.onCreatedInstrumentTrack(
                        new FieldBattleService.ParamCreatedInstrumentTrack(
                            thing,
                            track.Info.ObjID,
                            UserManager.I.UserData.Id
                        )
                    );
    }
}
