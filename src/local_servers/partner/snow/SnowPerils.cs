using Brevant.Live.Service;
using Brevant.Realtime;
using Brevant.Realtime.FieldBattle;
using Brevant.Share;
using Engine;
using Quorix.FutureEx;

namespace LocalServers.Partner.Snow;

/// <summary>What the town itself does in a fight: two コマリン spin through its middle and bump into both sides, and roofs shed their snow on whoever stands below.</summary>
sealed class SnowPerils(Transform field)
{
    /// <summary>Kinds of things (`FieldBattleDefine.ObjectName`). Whatever hurts here acts as snow from a roof does, which throws fighters back.</summary>
    const int RoofSnow = 1000004,
        Spinner = 4000001;

    const int Spinners = 2,
        SpinnerDamage = 60,
        SnowDamage = 220;

    /// <summary>Seconds between two roofs, and from the warning to the fall.</summary>
    const float RoofTime = 8,
        Warning = 2,
        Lying = 1.2f;
    const float RoofHeight = 3.3f,
        Eave = 3,
        Reach = 7,
        Fall = 8,
        RoundTime = 9,
        Turns = 540;

    static readonly Vector2 Round = new(9, 6);

    readonly List<Transform> spinners = [];
    float time,
        nextRoof = RoofTime;
    Drop? drop;
    string giver = "";

    sealed record Drop(SceneObject Thing, Element Element, float At);

    /// <summary>When the fight begins.</summary>
    public void Begin()
    {
        for (var i = 0; i < Spinners; i++)
            Create(Spinner, default, (thing, element) =>
            {
                Arm(element, "コマリン", SpinnerDamage);
                spinners.Add(thing.Transform);
            });
    }

    /// <summary>Called in each frame of the fight.</summary>
    public void Update()
    {
        time += Clock.Delta;
        for (var i = 0; i < spinners.Count; i++)
        {
            // Both move along the same figure of eight in the middle of the town, half a round apart.
            var way = time / RoundTime * MathF.Tau + i * MathF.PI;
            spinners[i]
                .Place(
                    new Vector3(MathF.Sin(way) * Round.X, 0, MathF.Sin(2 * way) * Round.Y),
                    Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(time * Turns % 360))
                );
        }
        if (time >= nextRoof && drop is null)
            Loosen();
        if (drop is not null)
            Fell(drop);
    }

    /// <summary>Makes the next roof shed its snow at once, and names the viewer whose gift did it.</summary>
    public void Shake(string userId)
    {
        giver = userId;
        nextRoof = time;
    }

    /// <summary>Drops the snow from the roof that is nearest to a fighter, on his side of it.</summary>
    void Loosen()
    {
        nextRoof = time + RoofTime;
        Vector3[] fighters =
        [
            .. SceneObject
                .FindAll<Player>()
                .Where(player => player.SyncData is { Hp: > 0 })
                .Select(player => player.Transform.Position),
        ];
        if (fighters.Length == 0 || FieldBattleUtil.FindTransform(field, "Buildings") is not { } houses)
            return;
        var fighter = fighters[Dice.Random.Next(fighters.Length)];
        var house = houses
            .Object.Children.MinBy(house => Vector3.Distance(house.Transform.Position, fighter))!
            .Transform;
        if (Vector3.Distance(house.Position, fighter) > Reach)
            return;
        var side = MathF.Sign(Vector3.Dot(house.Right, fighter - house.Position));
        var place = house.Position + house.Right * (side * Eave) + Vector3.UnitY * RoofHeight;
        Create(RoofSnow, place, (thing, element) =>
        {
            element.Object.Get<InstrumentTextInformation>()!.Set("MatchCode", giver);
            giver = "";
            drop = new Drop(thing, element, time + Warning);
        });
    }

    void Fell(Drop falling)
    {
        if (time < falling.At || !falling.Thing.Exists())
            return;
        if (falling.Element.SyncData is null)
            Arm(falling.Element, "屋根の雪", SnowDamage);
        var place = falling.Thing.Transform.Position;
        falling.Thing.Transform.Position = place with { Y = MathF.Max(0, place.Y - Fall * Clock.Delta) };
        if (time < falling.At + Lying)
            return;
        falling.Thing.Destroy();
        drop = null;
    }

    /// <summary>Lets the thing hurt whom it touches.</summary>
    static void Arm(Element element, string name, int damage)
    {
        var said = element.CreateSyncData();
        said.ElementName = name;
        said.ElementModelID = RoofSnow;
        said.ElementType = (int)Element.ElementType.Projectile;
        said.ActionParams = [damage];
    }

    static void Create(int id, Vector3 place, Action<SceneObject, Element> use) =>
        GameSync
            .Loader!.Create(FieldBattleDefine.ObjectName(id), null, place)
            .ObserveSuccess(made => use(made.Object, made.Object.GetInChildren<Element>()!));
}
