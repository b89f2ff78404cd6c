using Quorix;
using Quorix.UGUIExtension;

namespace Brevant.EventOperations;

static class Questions
{
    /// <summary>`onAnswer` hears of the first answer, and of the screen's end after it.</summary>
    public static IFuture<UIEventDialog> Ask(
        this EventContext ctx,
        string title,
        string chara,
        string charaName,
        string[] answers,
        Action<int, IFuture<IStackableUI?>> onAnswer
    )
    {
        var manager = ctx.Mgr!;
        var isAnswered = false;
        return manager.UIStacker!.Push<UIEventDialog>(
            UIEventDialog.AssetPath,
            new UIEventDialogParam
            {
                Title = TalkUtil.ReplaceMessage(title, TalkUtil.GetUserName()),
                Chara = chara,
                CharaName = charaName != "" ? charaName : manager.CharaPreData?.GetCharaName(chara) ?? "",
                ButtonText = answers,
                TalkData = manager.TalkData,
                canHideAnimation = false,
                OnClick = answer =>
                {
                    if (isAnswered)
                        return;
                    isAnswered = true;
                    onAnswer(answer, manager.UIStacker.Pop());
                },
            }
        );
    }
}
