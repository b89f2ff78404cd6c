using Brevant.Live.Service;
using Brevant.Live.Service.FieldBattle;
using Brevant.Realtime.FieldBattle;
using Engine;

namespace LocalServers.Partner.Snow;

/// <summary>A fence of the town, on the device that leads the fight. After enough hits it breaks for everybody.</summary>
sealed class SnowFence : Component, ICollisionEnter
{
    const int Bears = 2;

    Field field = null!;
    int number,
        hits;

    /// <summary>Fences are counted after the houses.</summary>
    public static void Add(Field field)
    {
        ResourceExtendController.CheckAndCreate(field.Object);
        var number = Below(field, "Buildings").Count;
        foreach (var thing in Below(field, "ObjectBreakables"))
        {
            var fence = thing.Add<SnowFence>();
            fence.field = field;
            fence.number = number++;
        }
        field.CreateActionObjectList(number);
    }

    static Listing<SceneObject> Below(Field field, string name) =>
        FieldBattleUtil.FindTransform(field.Transform, name)!.Object.Children;

    public void OnCollisionEnter(Collision collision)
    {
        if (
            collision.Other.Body?.Object.Get<Element>()?.SyncData?.ElementType == (int)Element.ElementType.Projectile
            && ++hits == Bears
        )
            field.SetActionObjectStatus(number, (int)Field.ActionStatus.Action1);
    }
}
