/*
 * Maps a speaker's name to the text material and name plate for his words, from lists kept in the
 * asset. `Load` fetches the asset through `EventAssets`, so its result can be null. The lookups
 * compare the entries' `Type` strings and not the enum `Type`, and they give null when a list is
 * empty.
 */
using Quorix;

namespace Brevant;

/// <summary>How each speaker's words look. Who isn't listed has the look of the list's first.</summary>
public class TalkData : DataAsset
{
    const string Path = "Tutorial/Data/TalkData";

    public enum Type
    {
        Default = 0,
        Selvina = 1,
        Tamiro = 2,
        Ilvet = 3,
        Player = 4,
        Clay = 5,
        Chara = 6,
        Rurer = 7,
    }

    public enum EmotionType
    {
        Normal = 0,
        Angry = 1,
        Happy = 2,
        Proud = 3,
        Sad = 4,
        Surprise = 5,
    }

    [Serializable]
    public class CharaColor
    {
        public string Type = "";
        public Color Color;
    }

    [Serializable]
    public class CharaTextMeshMaterial
    {
        public string Type = "";
        public string MaterialName = "";
    }

    [Serializable]
    public class MoveCharaTextMeshMaterial : CharaTextMeshMaterial;

    [Serializable]
    public class NamePlate
    {
        public string Type = "";
        public string SpriteName = "";
    }

    public CharaColor[] CharaColors = [];
    public Color[] Colors = [];
    public CharaTextMeshMaterial[] TextMeshMaterial = [];
    public MoveCharaTextMeshMaterial[] MoveTextMeshMaterial = [];
    public NamePlate[] TalkNamePlate = [];

    public static IFuture<TalkData?> Load() => EventAssets.Load<TalkData>(Path);

    public string? GetTextMeshMaterial(string? chara) => Find(TextMeshMaterial, chara);

    /// <summary>The material for what is said beside the walk.</summary>
    public string? GetMoveTextMeshMaterial(string? chara) => Find(MoveTextMeshMaterial, chara);

    public string? GetNamePlate(string? chara) =>
        (
            Array.Find(TalkNamePlate, plate => plate.Type == chara && plate.SpriteName != "")
            ?? TalkNamePlate.FirstOrDefault()
        )?.SpriteName;

    /// <summary>
    /// An entry with an empty material name counts as unlisted: if A has `m1` and B has none, B
    /// gets `m1`. The first entry's own name isn't checked, so it may come back empty.
    /// `MoveTextMeshMaterial` arrives here as an array of its base type, so it can be read, but
    /// storing a plain `CharaTextMeshMaterial` in it would throw.
    /// </summary>
    static string? Find(CharaTextMeshMaterial[] materials, string? chara) =>
        (
            Array.Find(materials, material => material.Type == chara && material.MaterialName != "")
            ?? materials.FirstOrDefault()
        )?.MaterialName;
}
