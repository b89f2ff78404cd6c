/*
 * Checks that message ids have texts, that texts are filled in and fall back as expected, and that
 * byte counts get a short form. xUnit makes a new instance for each test, so the engine and the
 * MessageDataManager are fresh; the engine field stands first because initializers run in that
 * order. The shared collection name keeps these tests from running beside others that use the
 * engine.
 */
using Brevant;
using Tests.Engine;

namespace Tests.Game.UiFramework;

[Collection("engine")]
public sealed class MessageTests : IDisposable
{
    readonly BareEngine engine = new(BareEngine.BuiltIn);
    readonly MessageDataManager texts = new SceneObject("texts").Add<MessageDataManager>();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Every_id_has_a_text()
    {
        // Two ids with one number would have one name here.
        var ids = typeof(MessageId)
            .GetNestedTypes()
            .SelectMany(kind => Enum.GetValues(kind).Cast<Enum>())
            .Select(id => $"{id}")
            .ToArray();
        // Without this, an empty list of ids would pass the two checks below.
        Assert.NotEmpty(ids);
        Assert.Equal(ids.Length, ids.Distinct().Count());
        Assert.DoesNotContain(ids, id => texts.GetMessage(id) == "");
    }

    [Fact]
    public void Texts_are_filled_and_missing_ones_are_empty_and_logged_once()
    {
        Assert.Equal(
            "名前は2〜8文字で入れてください",
            texts.GetMessage(MessageId.CommonData.UserNameErrorMessageWordCountOver, 2, 8)
        );
        var logged = 0;
        void Count(LogKind kind, string text, string trace) => logged += text.Contains("no text NoSuchId") ? 1 : 0;
        // Written belongs to the class and not to an instance, so the handler has to be taken off
        // again or it would go on counting in later tests.
        EngineLog.Written += Count;
        Assert.Equal("", texts.GetMessage("NoSuchId") + texts.GetMessage("NoSuchId"));
        EngineLog.Written -= Count;
        Assert.Equal(1, logged);
    }

    [Fact]
    public void An_error_without_texts_takes_those_of_its_base()
    {
        Assert.Equal(102102, texts.GetErrorMessage(ErrorCode.API_TIMEOUT).Code);
        // A number without texts keeps its own code, 987654, but borrows the raw message of the
        // second argument.
        var fallback = texts.GetErrorMessage((ErrorCode)987654, ErrorCode.API_TIMEOUT);
        Assert.Equal(
            (987654, texts.GetErrorMessage(ErrorCode.API_TIMEOUT).RawMessage),
            (fallback.Code, fallback.RawMessage)
        );
        Assert.Equal(ErrorCode.API_TIMEOUT, texts.GetErrorCode("API_{0}", "TIMEOUT"));
    }

    /// <summary>
    /// The unit is chosen before rounding: 1048575 is one byte short of a megabyte, so it stays in
    /// KB although 1023.999 is rounded to 1024.0. The last case is 5 times 2 to the 60th, near the
    /// upper end of a long.
    /// </summary>
    [Theory]
    [InlineData(0, "0 Bytes")]
    [InlineData(1023, "1023 Bytes")]
    [InlineData(1536, "1.5 KB")]
    [InlineData(1048575, "1024.0 KB")]
    [InlineData(1572864, "1.5 MB")]
    [InlineData(5L << 60, "5.0 EB")]
    public void Sizes_are_short(long bytes, string text) => Assert.Equal(text, AppTextManager.FormatBytes(bytes));
}
