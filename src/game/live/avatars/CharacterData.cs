namespace Brevant.Share;

/// <summary>The performers' models, as the program carries them with it.</summary>
public class CharacterData : DataAsset
{
    public const string Path = "Chara/CharaList";

    const string PartFolder = "Character/Model/",
        WholeFolder = "Character/OneModel/";

    public Chara[] CharaList = [];

    public static CharacterData Load() => BuiltIn.Load<CharacterData>(Path)!;

    public Chara? Get(int pellomaId) => Array.Find(CharaList, chara => chara.PellomaId == pellomaId);

    public Chara? Get(string code) => Array.Find(CharaList, chara => chara.Code == code);

    /// <summary>The paths of all parts, or of the one model that is whole.</summary>
    public IReadOnlyList<string> GetModelPath(int pellomaId)
    {
        var model = Get(pellomaId)?.ModelName;
        if (model is null)
            return [];
        return model.Contains(':')
            ? Array.ConvertAll(model.Split(':'), part => PartFolder + part)
            : [WholeFolder + model];
    }

    [Serializable]
    public class Chara
    {
        public int PellomaId;
        public string Name;
        public string Code;

        /// <summary>The files of skeleton, face, hair and body with colons between them, or one name.</summary>
        public string ModelName;
        public string Caption;
    }
}
