/*
 * Shows whatever question FillData was last given, so the caller fills it and then opens it; the
 * close button and a press outside, hooked up on waking, both close it.
 */
namespace Tavro.Settings;

/// <summary>One question of the help, and its answer.</summary>
public sealed class ControlUIQAndA : AnimatorPanel
{
    public Label title = null!, question = null!, answer = null!;
    public PressBlocker outside = null!;

    protected override void OnWake() => outside.OnClick.Add(OnClickOutSide);

    public void FillData(string title, string question, string answer) => (this.title.Text, this.question.Text, this.answer.Text) = (title, question, answer);

    public void OnClickCloseButton() => Close();

    public void OnClickOutSide() => Close();
}
