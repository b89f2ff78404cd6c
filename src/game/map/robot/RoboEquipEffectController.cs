/*
 * Hangs loaded effect copies on the robot's model and switches them as the robot moves.
 * SetLowerEffect comes first for each new pair of legs: it registers the roots it finds in the
 * model, then starts the loads. The copies arrive later, so each load callback checks that its
 * place still exists, and dust and tracks then take up the current ground and movement. SetMoving
 * and ChangeFieldType share one refresh that sets emission, while the methods that activate, hide
 * and show switch whole objects.
 */
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using EffectType = Brevant.RoboCustomLowerParameter.EffectType;

namespace Brevant;

/// <summary>The effects of a robot's parts: a flash when one is put on, tracks and dust behind the legs, and smoke from legs that will soon break.</summary>
public class RoboEquipEffectController(Transform owner)
{
    public record PartsEffActivateParam(EffectType EffectType, bool IsActive);

    const string EquipPath = RoboCustomLowerParameter.EFFECT_PATH + "Equipment/EffMove_Equipment_";

    /// <summary>
    /// The last piece of the asset's name: Eye loads
    /// "Map/Player/MoveEffects/Equipment/EffMove_Equipment_Acc02". ChangeParts reads this by
    /// indexer, so a type without an entry throws.
    /// </summary>
    static readonly Dictionary<EquipmentType, string> EQUIP_EFFECT_NAMES = new()
    {
        [EquipmentType.Body] = "Body",
        [EquipmentType.Leg] = "Leg",
        [EquipmentType.Accessory] = "Acc01",
        [EquipmentType.Eye] = "Acc02",
        [EquipmentType.Mouth] = "Acc03",
        [EquipmentType.Backpack] = "Acc04",
    };

    /// <summary>
    /// Holds only the types whose enum name is also the name of a child of the effect root. For a
    /// type that is missing here, loads and switches do nothing.
    /// </summary>
    readonly Dictionary<EffectType, SceneObject> m_PartsEffectRoot = [];
    readonly Dictionary<FieldType, List<Particles>> m_FieldSplatEffs = [];
    readonly List<SceneObject> m_PrevActiveEffRoots = [];
    SceneObject? m_EffectRoot;
    FieldType m_Ground;
    bool m_IsMoving;

    /// <summary>Whether legs that will soon break crackle now and then.</summary>
    public bool IsDamageHeard { get; set; } = true;
    /// <summary>
    /// RoboDamageLegEffectController reads this in every frame, and its waiting time runs down only
    /// while this is true.
    /// </summary>
    public bool IsCrackling => IsDamageHeard && m_IsMoving;
    bool LeavesMarks => m_IsMoving && m_Ground != FieldType.Water;

    /// <summary>Plays the effect of putting on a part; it destroys itself.</summary>
    public void ChangeParts(EquipmentType type, Transform locator) =>
        Load(EquipPath + EQUIP_EFFECT_NAMES[type])
            .ObserveSuccess(flash =>
            {
                // The locator may have been destroyed while the flash was loading.
                if (!locator.Exists())
                    return;
                var shown = flash.Copy(locator);
                shown.GetInChildren<Particles>()!.Stopped += () => shown.Destroy();
            });

    /// <summary>Succeeds when all effects of the legs are there.</summary>
    public IFuture SetLowerEffect(SceneObject leg, RoboCustomLowerParameter param)
    {
        m_PartsEffectRoot.Clear();
        m_FieldSplatEffs.Clear();
        // Models keep the root in one of two places. If neither is there, no type is registered
        // below and nothing is loaded.
        m_EffectRoot = leg.Find("LowerParts/EffectRoot") ?? leg.Find("EffectRoot");
        var loads = new List<IFuture>();
        foreach (var type in Enum.GetValues<EffectType>())
            if (m_EffectRoot?.Find(type.ToString()) is { } root)
                m_PartsEffectRoot[type] = root;
        // Each child of the root is a place for dust, or the root itself if it has none; two
        // places and five grounds make ten loads. ToArray fixes the places before a finished load
        // can hang new children there.
        if (m_PartsEffectRoot.TryGetValue(EffectType.Splatter, out var splatter))
            foreach (var point in splatter.Children.DefaultIfEmpty(splatter).ToArray())
            foreach (var ground in param.FieldEffects)
                loads.Add(Add(EffectType.Splatter, ground.Path, point, effect => AddSplatter(ground.Type, effect)));
        // The index starts at 0 but the places at 1, so the second name goes to "eff_02", or to
        // the type's root if the model lacks that place.
        foreach (var info in param.EffectInfos)
            if (m_PartsEffectRoot.TryGetValue(info.EffectType, out var root))
                foreach (var (i, name) in info.EffectNames.Index())
                    loads.Add(
                        Add(
                            info.EffectType,
                            name,
                            root.Find(string.Format(RoboCustomLowerParameter.EFFECT_LOCATER_FORMAT, i + 1)) ?? root,
                            info.EffectType switch
                            {
                                EffectType.Damage => AddCrackle,
                                // Else a robot that has just arrived would stand on marks.
                                EffectType.Marks => marks => Emit(marks.GetAllInChildren<Particles>(true), LeavesMarks),
                                _ => null,
                            }
                        )
                    );
        // These two start hidden. Their copies still load, but hang under an inactive root until
        // ActivateLegPartsEffect switches it on.
        ActivateLegPartsEffect(EffectType.Damage, false);
        ActivateLegPartsEffect(EffectType.Destroy, false);
        return FutureHelper.Combine(loads);
    }

    IFuture Add(EffectType type, string name, SceneObject root, Action<SceneObject>? onAdd) =>
        Load($"{RoboCustomLowerParameter.EFFECT_PATH}{type}/{name}")
            .ObserveSuccess(effect =>
            {
                if (!root.Exists())
                    return;
                var shown = effect.Copy(root);
                shown.SetLayer(root.Layer, true);
                onAdd?.Invoke(shown);
            });

    void AddSplatter(FieldType ground, SceneObject effect)
    {
        var parts = effect.GetAllInChildren<Particles>(true);
        // Dust of one ground can hang in several places, so their particles share a list and
        // switch together.
        if (m_FieldSplatEffs.TryGetValue(ground, out var others))
            others.AddRange(parts);
        else
            m_FieldSplatEffs[ground] = parts;
        // The robot may have set off or changed ground during the load, when these particles were
        // in no list yet.
        Emit(parts, m_IsMoving && ground == m_Ground);
    }

    void AddCrackle(SceneObject smoke) => RoboDamageLegEffectController.Attach(smoke, this);

    /// <summary>Shows dust and tracks only while the robot moves.</summary>
    public void SetMoving(bool isMoving)
    {
        m_IsMoving = isMoving;
        // The ground stays the same; the call applies the new movement to dust and tracks.
        ChangeFieldType(m_Ground);
    }

    /// <summary>Changes what flies up and what marks stay behind. Water keeps no marks.</summary>
    public void ChangeFieldType(FieldType ground)
    {
        m_Ground = ground;
        // When a moving robot goes from grass to water, the grass list stops, the water list
        // starts and the tracks stop. A ground without a list raises no dust.
        foreach (var (type, parts) in m_FieldSplatEffs)
            Emit(parts, m_IsMoving && type == ground);
        ChangeEffect(EffectType.Marks, LeavesMarks);
    }

    public void ChangeEffect(EffectType type, bool enable)
    {
        if (m_PartsEffectRoot.TryGetValue(type, out var root))
            Emit(root.GetAllInChildren<Particles>(true), enable);
    }

    static void Emit(List<Particles> parts, bool enable)
    {
        foreach (var part in parts)
            part.Emits = enable;
    }

    public void ActivateLegPartsEffect(EffectType type, bool isActive)
    {
        if (m_PartsEffectRoot.TryGetValue(type, out var root) && root.Exists())
            root.ActiveSelf = isActive;
    }

    public void ActivateEffRoot(bool isActive)
    {
        // Switches the common parent, so the root of each type keeps its own ActiveSelf.
        if (m_EffectRoot.Exists())
            m_EffectRoot.ActiveSelf = isActive;
    }

    public void HideLegEffect()
    {
        m_PrevActiveEffRoots.Clear();
        // Records only roots that are active now, so that smoke which was off stays off after
        // ShowLegEffect. Calls go in pairs, since each one begins a new record.
        m_PrevActiveEffRoots.AddRange(
            m_PartsEffectRoot.Values.Where(root => root is { IsDestroyed: false, ActiveSelf: true })
        );
        foreach (var root in m_PrevActiveEffRoots)
            root.ActiveSelf = false;
    }

    /// <summary>Shows what `HideLegEffect` has hidden.</summary>
    public void ShowLegEffect()
    {
        foreach (var root in m_PrevActiveEffRoots)
            if (root.Exists())
                root.ActiveSelf = true;
        m_PrevActiveEffRoots.Clear();
    }

    IFuture<SceneObject> Load(string path) => ResourceManager.I.Load<SceneObject>(path).AddOwner(owner).ToFuture();
}
