namespace Brevant.Net;

/// The settings of a game inside a live. Each text is one record, packed like an answer, as Base64.
[Serializable]
public class LiveGamePrepare
{
    public LiveGameType LiveGameType;
    public int LiveGameSettingId;
    public int[] LiveShopCategoryList;
    public string[] Base64RoundSettings;
    public string Base64ExtraSetting;
    public string[] Base64ExtraRoundSettings;
}
