/*
 * Calls each public method of UILostConnectionPopup whose name begins with Open, found by
 * reflection, so a new message is covered without a change here. Each gets a callback, has its
 * texts checked and is then accepted. Such a method must take exactly one callback, or Invoke
 * throws.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class MessageTests : IDisposable
{
    readonly App app = App.Headless();

    public void Dispose() => app.Dispose();

    [Fact]
    public void Every_message_has_its_texts_and_tells_how_it_was_answered()
    {
        var popup = UIMainController.Instance.GetWindow<UILostConnectionPopup>("LostConnection")!;
        var messages = typeof(UILostConnectionPopup).GetMethods()
            .Where(x => x.DeclaringType == typeof(UILostConnectionPopup) && x.Name.StartsWith("Open"))
            .ToList();
        // If the methods lost their prefix, the loop would check nothing and still pass.
        Assert.NotEmpty(messages);
        foreach (var message in messages)
        {
            var answers = new List<PopupCallbackType>();
            message.Invoke(popup, [(Action<PopupCallbackParameters>)(x => answers.Add(x.CallbackType))]);
            foreach (var text in (string[])[popup.titleTextElement.Text, popup.buttonTextElement.Text])
                Assert.False(text.Length == 0 || text.Contains("#!#"), $"{message.Name}: {text}");
            popup.OnAcceptButtonClick();
            // A second click on an answered popup must not call back again.
            popup.OnAcceptButtonClick();
            Assert.Equal([PopupCallbackType.Accepted], answers);
        }
    }
}
