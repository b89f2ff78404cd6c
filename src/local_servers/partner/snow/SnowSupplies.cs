using Brevant.Live.Service;
using Brevant.Realtime;
using Brevant.Realtime.FieldBattle;
using Engine;
using Quorix.FutureEx;

namespace LocalServers.Partner.Snow;

/// <summary>What lies about in the town to be taken. What has been used up comes back, so that nobody stands there with bare hands for long.</summary>
sealed class SnowSupplies(Transform town)
{
    const int FirstThrower = 1000011,
        Throwers = 5,
        Jacket = 1000001;

    /// <summary>How many things lie in the town at first, how many of them are jackets, and the least number of things to throw from then on.</summary>
    const int Scattered = 14,
        JacketEvery = 7,
        Least = 9;

    const float Everywhere = 22,
        RefillTime = 3,
        Height = 0.5f;

    float wait;

    /// <summary>Something to throw with before each start, and more all over the town.</summary>
    public void Scatter()
    {
        foreach (var place in FieldBattleUtil.FindTransform(town, "StartPositions")!.Object.Children)
            Lay(FirstThrower, place.Transform.Position * 0.85f);
        for (var i = 1; i <= Scattered; i++)
            LaySomewhere(i % JacketEvery == 0 ? Jacket : FirstThrower + i % Throwers);
    }

    /// <summary>Called in each frame of the fight.</summary>
    public void Update()
    {
        if ((wait -= Clock.Delta) > 0)
            return;
        wait = RefillTime;
        if (SceneObject.FindAll<Element>().Count(SnowFighter.IsFree) < Least)
            LaySomewhere(FirstThrower + Dice.Random.Next(Throwers));
    }

    /// <summary>Lays the thing anywhere but on a roof.</summary>
    static void LaySomewhere(int id)
    {
        var place = new Vector3(Anywhere(), 0, Anywhere());
        if (!Physics.Ray(place + Vector3.UnitY * 8, -Vector3.UnitY, out var hit) || hit.Point.Y < 0.2f)
            Lay(id, place);
    }

    static float Anywhere() => (Dice.Random.NextSingle() * 2 - 1) * Everywhere;

    static void Lay(int id, Vector3 place) =>
        GameSync
            .Loader!.Create(FieldBattleDefine.ObjectName(id), null, place with { Y = Height })
            .ObserveSuccess(made =>
            {
                var thing = made.Object.GetInChildren<Element>()!;
                thing.SyncData = new FieldBattleSyncElementInfo
                {
                    ElementModelID = id,
                    ElementType = (int)(id == Jacket ? Element.ElementType.Wear : Element.ElementType.Weapon),
                    ElementSubType = id == Jacket ? (int)Element.ElementSubType_Wear.BulletproofVest : 0,
                };
            });
}
