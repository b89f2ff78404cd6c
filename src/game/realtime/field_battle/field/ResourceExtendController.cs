/*
 * Turns the lines of a prefab's text into battle components. `CheckAndCreate` adds the controller,
 * and its first frame splits the text: lines of the form key=value go to `Extend`, and the bare
 * line `Field_ActionObjects` makes the field's houses and fences breakable. Unknown keys and other
 * lines do nothing.
 */
using System.Globalization;
using Brevant.Live.Service.FieldBattle.DramaticEffect;
using Brevant.Realtime.FieldBattle;

namespace Brevant.Live.Service.FieldBattle;

/// <summary>Text in a prefab that describes the object's role in the battle.</summary>
public sealed class PrefabExtendText : Component
{
    public string info = "";
    public int version = 1;
}

/// <summary>Parses a `PrefabExtendText` once, and adds the components that it names.</summary>
public sealed class ResourceExtendController : Component
{
    const char Line = '\n',
        Value = '=',
        Next = ',',
        Size = ':';

    /// <summary>Returns null when the object has no extension text, or has a controller already.</summary>
    public static ResourceExtendController? CheckAndCreate(SceneObject thing) =>
        thing.Get<PrefabExtendText>() is not null && thing.Get<ResourceExtendController>() is null
            ? thing.Add<ResourceExtendController>()
            : null;

    /// <summary>
    /// `CircleShadow=Hips:2,Head` gives the key `CircleShadow` and the words `Hips:2` and `Head`.
    /// Only the ends of a line are trimmed, so a space beside "=" or a comma stays in the key or
    /// word and spoils the match.
    /// </summary>
    protected override void OnFirstFrame()
    {
        foreach (var line in Object.Get<PrefabExtendText>()!.info.Split(Line))
            if (line.Trim().Split(Value, 2) is [var key, var text])
                Extend(key, text.Split(Next));
            else if (line.Trim() == "Field_ActionObjects")
                CreateActionObjects();
    }

    void Extend(string key, string[] words)
    {
        switch (key)
        {
            case "CharacterType" when words.Contains("Enemy"):
                // Inactive parts are included, so that a shaker that is hidden at first gets its
                // component too.
                foreach (var part in Object.GetAllInChildren<Transform>(inactiveToo: true))
                    if (part.Object.Name == "Shaker")
                        part.Object.Add<Shaker>();
                break;
            case "CircleShadow":
                // `Hips:2` gives a shadow of size 2; `Head`, or a size that can't be read, gives
                // 1. Names that aren't found are skipped. The invariant culture reads "1.5" alike
                // in every device language.
                foreach (var word in words)
                    if (word.Split(Size) is var one && FieldBattleUtil.FindTransform(Transform, one[0]) is { } found)
                        CircleShadow.Create(
                            found,
                            one.Length > 1 && float.TryParse(one[1], CultureInfo.InvariantCulture, out var size)
                                ? size
                                : 1
                        );
                break;
            case "AddResourcePrefabs":
                foreach (var path in words)
                    BuiltIn.Load<SceneObject>(path)?.Copy(Object);
                break;
        }
    }

    void CreateActionObjects()
    {
        // One index runs on through both loops: with three buildings, the breakables begin at 3.
        // It selects the status in the field, so the order of the children, and of the loops,
        // matters. Children without "Building_" in their name use up no index.
        var (field, index) = (Object.Get<Field>(), 0);
        foreach (var building in Below("Buildings").Where(building => building.Name.Contains("Building_")))
            Add(building, FieldActionObject.eBreakType.Animation);
        foreach (var thing in Below("ObjectBreakables"))
            Add(thing, FieldActionObject.eBreakType.Default);

        void Add(SceneObject thing, FieldActionObject.eBreakType type)
        {
            var action = thing.Add<FieldActionObject>();
            action.Setup(field, index++);
            action.m_BreakType = type;
        }
    }

    /// <summary>
    /// A missing group gives an empty array, so its loop does nothing.
    /// </summary>
    SceneObject[] Below(string name) =>
        FieldBattleUtil.FindTransform(Transform, name) is { } found ? [.. found.Object.Children] : [];
}
