/// <summary>"Freed!" in large letters.</summary>
public static class UIMapEffectSuccess
{
    /// <summary>`isWhole`: the player has the whole gift already, and gets a stamp. `pieces`: how many extra pieces a quick victory then brings, if any.</summary>
    public static void Attach(SceneObject effect, bool isSpeedClear, bool isWhole, int? pieces)
    {
        effect.ShowPart("Stamp", isWhole);
        effect.ShowPart("Speed", isSpeedClear);
        effect.ShowPart("Normal", !isSpeedClear);
        effect.ShowPart("Pieces", isSpeedClear && isWhole && pieces is not null);
        effect.WritePart("Pieces/Number", $"+{pieces}");
    }
}

/// <summary>The enemy has gone, since the player wasn't quick enough.</summary>
public static class UIMapEffectEscape
{
    /// <summary>`isMulti`: others have gone with him.</summary>
    public static void Attach(SceneObject effect, string enemyType, string giftItemName, bool isMulti)
    {
        effect.ShowPart("Text_Multi", isMulti);
        effect.WritePart("EnemyType", enemyType);
        effect.WritePart("Name", giftItemName);
    }
}

/// <summary>Finds the parts of a battle's notice below its `Root`. A notice lacks those that it doesn't need.</summary>
static class BattleNotice
{
    public static void WritePart(this SceneObject notice, string part, string value)
    {
        if (notice.Find($"Root/{part}")?.Get<Text>() is { } text)
            text.Value = value;
    }

    public static void ShowPart(this SceneObject notice, string part, bool isShown)
    {
        if (notice.Find($"Root/{part}") is { } found)
            found.ActiveSelf = isShown;
    }
}
