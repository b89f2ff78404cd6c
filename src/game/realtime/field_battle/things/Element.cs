/*
 * Carries one battle object's record between devices. Before a sync it raises the revision, hands
 * the record on and dispatches OnSync; on receipt the base class stores the record first and the
 * same event follows. Listeners hear nothing until a dispatcher has been bound.
 */
using Brevant.Live.Service;

namespace Brevant.Realtime.FieldBattle;

/// <summary>Something that fighters find, carry, wear or throw.</summary>
public sealed class Element : SyncRecordHolder<FieldBattleSyncElementInfo>
{
    public enum Event
    {
        OnSync = 0,
    }

    public enum ElementType
    {
        None = 0,
        Weapon = 1,
        Projectile = 2,
        Item = 3,
        Wear = 4,
        Max = 5,
    }

    public enum ElementSubType
    {
        None = 0,
        Max = 1,
    }

    public enum ElementSubType_Weapon
    {
        None = 0,
        HandGun = 1,
        AssaultRifle = 2,
        ShoulderLauncher = 3,
        SniperRifle = 4,
        Max = 5,
    }

    public enum ElementSubType_Wear
    {
        None = 0,
        BulletproofVest = 1,
        Max = 2,
    }

    public enum ElementActionParamsType_Projectile
    {
        AttackValue = 0,
        Max = 1,
    }

    protected override void OnBeforeSync()
    {
        if (SyncData is null)
            return;
        // The number grows with each sync, even if no other field has changed: 4 becomes 5.
        // Without a record nothing is sent.
        SyncData.RevisionNumber++;
        UpdateValue(SyncData);
        Dispatcher?.Dispatch(Event.OnSync, SyncData);
    }

    protected override void OnReceive(FieldBattleSyncElementInfo data)
    {
        base.OnReceive(data);
        Dispatcher?.Dispatch(Event.OnSync, data);
    }
}
