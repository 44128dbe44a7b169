/** What the sign of a checked qualification means; the codes are those of the client. */
export const qualifications = `
securities_analyst | zh_CN | 证券分析师

持有这个标志的人，通过了证券分析师的执业资格认证。

他们研究公司和行业，写报告，给出自己的判断。判断会错，所以请看推导，而不只看结论。

标志说明资格真实有效，不代表平台认同他的观点。
---
securities_analyst | zh_TW | 證券分析師

持有這個標誌的人，通過了證券分析師的執業資格認證。

他們研究公司和行業，寫報告，給出自己的判斷。判斷會錯，所以請看推導，而不只看結論。

標誌說明資格真實有效，不代表平台認同他的觀點。
---
securities_analyst | en_US | Securities analyst

People with this sign hold a confirmed license as securities analysts.

They study companies and industries, write reports and give their view. Views can be wrong, so look at the reasoning, not only at the conclusion.

The sign says that the license is real. It doesn't mean that we share the opinion.
---
fund_manager | zh_CN | 基金经理

持有这个标志的人，正在或曾经管理公募、私募基金，并提供了从业证明。

他们在这里只代表自己，不代表所在的机构。他们不能在社区里代客理财，也不能推销自己的产品。
---
fund_manager | zh_TW | 基金經理

持有這個標誌的人，正在或曾經管理公募、私募基金，並提供了從業證明。

他們在這裡只代表自己，不代表所在的機構。他們不能在社群裡代客理財，也不能推銷自己的產品。
---
fund_manager | en_US | Fund manager

People with this sign manage funds, or have done so, and have shown proof of it.

They speak for themselves here, not for their companies. They may not manage money for others within the community, nor sell their own products.
---
futures_adviser | zh_CN | 期货投资顾问

持有这个标志的人，通过了期货投资咨询的资格认证。

期货带有杠杆，亏损可能超过保证金。读他们的分析时，请先看仓位和止损。
---
futures_adviser | zh_TW | 期貨投資顧問

持有這個標誌的人，通過了期貨投資諮詢的資格認證。

期貨帶有槓桿，虧損可能超過保證金。讀他們的分析時，請先看倉位和停損。
---
futures_adviser | en_US | Futures adviser

People with this sign are licensed to advise on futures.

Futures use leverage, and losses can exceed the margin. When you read their analysis, look at position and stop loss first.
---
economist | zh_CN | 经济学者

持有这个标志的人，在大学、研究机构或金融机构从事经济研究，并提供了任职证明。

他们谈的多是几个季度以后的事，不适合用来决定今天下午的买卖。
---
economist | zh_TW | 經濟學者

持有這個標誌的人，在大學、研究機構或金融機構從事經濟研究，並提供了任職證明。

他們談的多是幾個季度以後的事，不適合用來決定今天下午的買賣。
---
economist | en_US | Economist

People with this sign do economic research at a university, an institute or a financial firm, and have shown proof of it.

Most of what they say is about the next few quarters. It won't help you to decide on a trade this afternoon.
---
accountant | zh_CN | 注册会计师

持有这个标志的人，拥有有效的注册会计师证书。

他们擅长读财报和附注。在这里写的内容不是审计意见。
---
accountant | zh_TW | 註冊會計師

持有這個標誌的人，擁有有效的註冊會計師證書。

他們擅長讀財報和附註。在這裡寫的內容不是審計意見。
---
accountant | en_US | Certified public accountant

People with this sign hold a valid certificate as certified public accountants.

They know how to read accounts, and the notes to them. What they write here is no audit opinion.
---
financial_press | zh_CN | 财经媒体人

持有这个标志的人，在财经媒体担任记者、编辑或主持人，并提供了任职证明。

他们转述消息时会注明来源。没有来源的消息，请多等一会儿。
---
financial_press | zh_TW | 財經媒體人

持有這個標誌的人，在財經媒體擔任記者、編輯或主持人，並提供了任職證明。

他們轉述消息時會註明來源。沒有來源的消息，請多等一會兒。
---
financial_press | en_US | Financial journalist

People with this sign work as reporters, editors or presenters for the financial press, and have shown proof of it.

They name their sources when they pass on news. If there is no source, it is worth waiting a little longer.
`;
